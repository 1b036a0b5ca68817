// The picture generators: their options, their jobs and their sample pictures.
import { randomUUID } from 'node:crypto';

import type { aiPicScene } from '../../src/pages/ai/pictures/AIPicCartoon';
import type { aiPicStyle } from '../../src/pages/ai/pictures/pictureTask';
import type { tagCategory } from '../../src/pages/ai/pictures/PicTextSelect';
import { ANIMALS, drawAnimal } from '../world/aiPictures/animals';
import { inLook, type Look, LOOKS } from '../world/aiPictures/looks';
import { drawFigure, drawPhoto, FIGURES } from '../world/aiPictures/photo';
import { SAMPLES, TAGS } from '../world/aiPictures/phrases';
import { imagine } from '../world/aiPictures/scenery';
import { drawAvatar } from '../world/pictures/avatar';
import { backdrop, createChance } from '../world/pictures/paint';
import { drawPost } from '../world/pictures/scenes';
import {
  type Actions,
  asData,
  done,
  type Pages,
  Refusal,
  Reply,
  type Sent,
} from '../server/protocol';
import { objectAddress, objects } from '../server/store';
import type { User } from '../world/users';
import { worldPart } from '../server/world';

interface Job {
  /** The first request for a job finds it unfinished, the second one finished. */
  isAskedFor: boolean;
  source: string[];
}

const FREE_JOBS = 20;
const PICTURES = { cartoon: 2, text: 4 };

const jobs = worldPart(() => new Map<string, Job>());
const usedJobs = worldPart(() => new Map<string, number>());

const leftJobs = ({ id }: User) => FREE_JOBS - (usedJobs().get(id) ?? 0);
const tipsFor = (user: User) => `免费通道（预计10s，剩余${leftJobs(user)}次）`;

/** Stores the finished pictures at once; the app gets their addresses when the job is finished. */
function startJob(user: User, pictures: string[]) {
  if (leftJobs(user) <= 0) throw new Refusal('剩余次数不足');
  usedJobs().set(user.id, FREE_JOBS - leftJobs(user) + 1);
  const number = `P${randomUUID().slice(0, 8)}`;
  const source = pictures.map((picture, index) => {
    const key = `aliai/${number}-${index}.svg`;
    objects().set(key, { type: 'image/svg+xml', bytes: Buffer.from(picture) });
    return objectAddress(key);
  });
  jobs().set(number, { isAskedFor: false, source });
  return done('任务已提交', { number });
}

function photoOf(imgsrc: string) {
  const photo = objects().get(imgsrc.replace(/\?.*/, ''));
  if (!photo) throw new Refusal('图片已失效，请重新上传');
  return photo;
}

const turns = (count: number, draw: (turn: number) => string) =>
  Array.from({ length: count }, (_, turn) => draw(turn));

/** The scenes, with the styles that the app offers for each. */
const SCENES: { value: string; label: string; looks: readonly Look[] }[] = [
  { value: 'portrait', label: '人像', looks: LOOKS },
  { value: 'view', label: '风景', looks: LOOKS.slice(0, 6) },
  { value: 'pet', label: '宠物', looks: LOOKS.slice(0, 4) },
];

export const actions: Actions = {
  ali_ai_image_init: ({
    user,
    origin,
  }): Sent<{ group: [typeof aiPicScene]; sample: [{ label: '' }]; tips: '' }> => ({
    group: SCENES.map(({ label, value, looks }) => ({
      label,
      value,
      list: looks.map((look) => ({
        label: look.label,
        value: look.value,
        imgsrc: `${origin}/ai-sample/${value}/${look.value}`,
      })),
    })),
    sample: SAMPLES.map((label) => ({ label })),
    tips: tipsFor(user),
  }),

  ali_ai_text_init: () => asData({ list: TAGS } satisfies Sent<{ list: [typeof tagCategory] }>),

  ali_ai_face_init: ({ user, origin }): Sent<{ list: [typeof aiPicStyle]; tips: '' }> => ({
    list: FIGURES.map(({ label, value }) => ({
      label,
      value,
      imgsrc: `${origin}/ai-sample/face/${value}`,
    })),
    tips: tipsFor(user),
  }),

  ali_ai_cartoon({ user, field }) {
    const photo = photoOf(field('imgsrc'));
    return startJob(
      user,
      turns(PICTURES.cartoon, (turn) => drawPhoto(photo, field('style'), turn)),
    );
  },

  ali_ai_text({ user, field }) {
    const [width = 0, height = 0] = field('size').split('*').map(Number);
    if (!field('text') || !width || !height) throw new Refusal('请输入描述');
    return startJob(
      user,
      turns(PICTURES.text, (turn) => imagine(field('text'), width, height, turn)),
    );
  },

  ali_ai_face: ({ user, field }) =>
    startJob(user, [drawFigure(field('style'), photoOf(field('imgsrc')))]),

  ali_ai_info({ field }) {
    const job = jobs().get(field('number'));
    if (!job) throw new Refusal('任务不存在');
    if (!job.isAskedFor) {
      job.isAskedFor = true;
      throw new Refusal('生成中');
    }
    return { source: job.source };
  },
};

const SAMPLE_SIDE = 600;

function drawMotif(scene: string) {
  if (scene === 'view') return [600, drawPost(createChance('view'), 'mountain')] as const;
  if (scene === 'pet') {
    const cat = drawAnimal(ANIMALS[1]!.animal);
    return [
      280,
      `${backdrop(['#cfeadf', '#8fcdb5'])}<g transform="translate(40 34)">${cat}</g>`,
    ] as const;
  }
  return [200, drawAvatar(createChance('sample-1'), 'woman')] as const;
}

function drawSample(scene: string, style: string) {
  if (scene === 'face') return drawFigure(style);
  const [side, motif] = drawMotif(scene);
  const fitted = `<svg width="${SAMPLE_SIDE}" height="${SAMPLE_SIDE}" viewBox="0 0 ${side} ${side}">${motif}</svg>`;
  const look = LOOKS.find(({ value }) => value === style);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240" viewBox="0 0 ${SAMPLE_SIDE} ${SAMPLE_SIDE}">${inLook(look, fitted)}</svg>`;
}

export const pages: Pages = {
  '/ai-sample/': ({ request }) => {
    const [, scene = '', style = ''] = /^\/ai-sample\/(\w+)\/(\w+)/.exec(request.url!) ?? [];
    return new Reply(drawSample(scene, style), 'image/svg+xml', 200, {
      'Cache-Control': 'public, max-age=86400',
    });
  },
};
