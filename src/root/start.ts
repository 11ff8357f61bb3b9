// A phone has all the code at hand, and its system asks for the app at once.
import './register';
