import { append } from './registry';
import { DfDiyIcons } from './sets/DfDiyIcons';
import { DfIcons } from './sets/DfIcons';
import { DiyIcons } from './sets/DiyIcons';
import { GlyphIcons } from './sets/GlyphIcons';

append({ ...DfIcons, ...DfDiyIcons, ...GlyphIcons, ...DiyIcons });
