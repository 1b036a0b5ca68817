// The face check. It accepts every photo that has been uploaded.
import { type Actions, done, Refusal } from '../server/protocol';
import { objects } from '../server/store';

export const actions: Actions = {
  face_verify({ user, field }) {
    const key = field('imgsrc').replace(/\?.*/, '');
    if (!objects().has(key)) throw new Refusal('没有收到照片，请重试');
    if (field('type') === 'face_init') user.isVerified = true;
    return done('验证通过');
  },
};
