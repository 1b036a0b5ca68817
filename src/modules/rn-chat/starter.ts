// The parts of the chat that run from the start: the messaging service and the call windows. Load this file only with
// `import()`: the web build fails to find it if another chunk contains it too.
import './calls/callWindows';

export { IMService } from './service/IMService';
