import { drawScreens } from './drawScreens';

drawScreens(3);
