// The parts of the chat that the rest of the app may import.
import './icons';

export { ChatService } from './roomChat/ChatService';
export { IMService } from './service/IMService';
export { RTCService } from './service/RTCService';
export { RNChatRoom } from './room/RNChatRoom';
export { RNChatSessionList } from './roomChat/RNChatSessionList';
export { RNSessionList, type RNSessionListHandle } from './sessions/RNSessionList';
