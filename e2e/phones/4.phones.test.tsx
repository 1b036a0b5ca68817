import { drawScreens } from './drawScreens';

drawScreens(4);
