// The messaging service. It registers the device's user with the chat service.
import { getRegisterServiceData } from '@/app/server/credentials';
import type { ChatService } from '@/app/GodContext';

export const IMService: ChatService = {
  async registerService(start = true) {
    const { appkey } = await getRegisterServiceData();
    return start && appkey !== '';
  },
  async unService() {
    Object.assign(GOD.IM, { appkey: '', agora_id: '' });
    return false;
  },
};
