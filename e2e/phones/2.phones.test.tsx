import { drawScreens } from './drawScreens';

drawScreens(2);
