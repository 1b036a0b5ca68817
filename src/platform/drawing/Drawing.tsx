import { createDrawing } from './createDrawing';

export const Drawing = createDrawing('svg', 'path');
