// What runs from the start: the messaging service, and the way in which a call comes to be seen. Only `import()` may name
// this file: the web build does not find one that other chunks hold as well.
import './calls/callWindows';

export { IMService } from './service/IMService';
