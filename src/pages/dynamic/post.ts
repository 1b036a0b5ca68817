// The records of the feed: posts, their comments, and what the user has said to others.
import type { Told } from '@/utils/shape';

/** A member that is missing leaves its part of the post out. */
export const dynamicPost = {
  po_number: '',
  po_user_id: '',
  po_user_ico: '',
  po_uname: '',
  /** The author in lists: 1 a man, 2 a woman. */
  sex: 0,
  signature: '',
  /** The author where one post is asked for: 0 a man, 1 a woman. */
  po_sex: -1,
  po_signature: '',
  po_content: '',
  url_link: '',
  url_ico: '',
  url_name: '',
  po_img_array: [''],
  po_video_url: '',
  po_video_face_url: '',
  /** In seconds, as is the time of the post. */
  po_video_time: 0,
  po_address: '',
  po_time: 0,
  po_ask: 0,
  po_like: 0,
  /** 1: the user likes it. */
  po_is_like: 0,
  /** Texts of the day, on the page of one user. */
  time_day: '',
  time_month: '',
} as const;

export type DynamicPost = Told<typeof dynamicPost>;

export const postPage = { linkPoArray: [dynamicPost] } as const;

/** Shown only with both its video and its cover. */
export const hasVideo = ({ po_video_url, po_video_face_url }: DynamicPost) =>
  po_video_url !== '' && po_video_face_url !== '';

const reply = {
  ask_number: '',
  ask_user_id: '',
  ask_uname: '',
  ask_content: '',
  ask_time: 0,
} as const;

export type DynamicRemark = Told<typeof reply>;

const dynamicComment = {
  ...reply,
  ask_user_ico: '',
  ask_sex: 0,
  ask_son_array: [reply],
} as const;

export type DynamicComment = Told<typeof dynamicComment>;

export const commentPage = { linkPoArray: [dynamicComment] } as const;

/** The post itself, which comes with its comments. */
export const askedPost = { poArray: [dynamicPost] } as const;

/** A comment or a like of the user. */
const dynamicInteraction = {
  ask_user_ico: '',
  ask_uname: '',
  ask_type: '',
  ask_content: '',
  ask_time_show: '',
  /** The post of a comment. */
  ask_parent_number: '',
  /** The post of a like; a comment's own number. */
  ask_number: '',
} as const;

export type DynamicInteraction = Told<typeof dynamicInteraction>;

export const interactionPage = { linkPoArray: [dynamicInteraction] } as const;

/** What the feed tells beside its posts. */
export const feedNews = { is_view_sms: 0 } as const;

/** Whose page it is. */
export const othersHomeInfo = {
  show_banner_url: '',
  show_face_url: '',
  show_nickname: '',
  signature: '',
  sex: 0,
  my_user_id: '',
  /** Comments and likes that the user hasn't seen yet. */
  is_view_ask: 0,
  is_view_like: 0,
} as const;

export type OthersHomeInfo = Told<typeof othersHomeInfo>;
