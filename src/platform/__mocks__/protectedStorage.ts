export { protectedStorage } from '../protectedStorage.web';
