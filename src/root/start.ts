// On a phone all the code is at hand, and the system asks for the registered app at once.
import './register';
