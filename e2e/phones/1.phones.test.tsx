import { drawScreens } from './drawScreens';

drawScreens(1);
