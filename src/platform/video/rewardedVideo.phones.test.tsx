import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { send } from '../network/request';
import { OverlayHost } from '../overlay/OverlayHost';
import { rewardedVideo } from './rewardedVideo';
import type { VideoViewProps } from './videoTypes';

let mockVideo: VideoViewProps;
jest.mock('./VideoView', () => ({
  VideoView(props: VideoViewProps) {
    mockVideo = props;
    return null;
  },
}));
jest.mock('../network/request');

const OFFER = { video: 'https://a.example/1.mp4', seconds: 5, reward: 'R1' };

const open = async (text: string) => {
  jest.mocked(send).mockResolvedValue({ status: 200, headers: {}, text });
  const end = rewardedVideo.load(() => {}, new AbortController().signal);
  await act(async () => {});
  return { end };
};
/** Waits for the end of a video, and for the closing of its page. */
const endOf = async (video: { end: Promise<unknown> }) => {
  let end: unknown;
  await act(async () => {
    end = await video.end;
  });
  return end;
};
const playTo = (...times: number[]) =>
  act(async () => times.forEach((time) => mockVideo.onProgress!(time)));

test('only the watched time of a video earns the reward', async () => {
  const watchApp = jest.spyOn(AppState, 'addEventListener');
  render(<OverlayHost ToastLook={() => null} />);
  const first = await open(JSON.stringify(OFFER));
  const [, leave] = watchApp.mock.lastCall!;
  await act(async () => leave('background'));
  expect(mockVideo.paused).toBe(true);
  await act(async () => leave('active'));
  expect(mockVideo.paused).toBe(false);
  await act(async () => mockVideo.onBlocked!());
  fireEvent.press(screen.getByText('继续播放'));
  expect(mockVideo.paused).toBe(false);

  // The video has a length of 3 seconds.
  await playTo(1, 3, 0, 1.5);
  fireEvent.press(screen.getByText('1 秒后得奖励 ｜ 关闭'));
  expect(await endOf(first)).toEqual({ type: 'onClose', data: '' });

  const second = await open(JSON.stringify(OFFER));
  await playTo(3, 0, 2);
  fireEvent.press(screen.getByText('领取奖励'));
  expect(await endOf(second)).toEqual({ type: 'onReward', data: 'R1' });
});

test('a video that is missing or does not load is reported', async () => {
  render(<OverlayHost ToastLook={() => null} />);
  const none = { type: 'onError', data: '' };
  for (const text of ['null', '<h1>Not Found</h1>'])
    expect(await endOf(await open(text))).toEqual(none);
  const broken = await open(JSON.stringify(OFFER));
  await act(async () => mockVideo.onError!());
  expect(await endOf(broken)).toEqual(none);
});
