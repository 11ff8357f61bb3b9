import { Dimensions } from 'react-native';

/** Height of the handle by which the demo banner is pulled down. */
export const DROPLET_HEIGHT = Dimensions.get('window').height * 0.03;

/** Height of the open demo banner, its handle included. */
export const BANNER_HEIGHT = 140;
