// The screens that both navigators show.
import { lazyScreen } from './lazyScreen';

export const sharedRoutes = {
  Setting: lazyScreen(() => import('@/pages/account/Setting')),
  PersonalSet: lazyScreen(() => import('@/pages/account/PersonalSet')),
  RuleView: lazyScreen(() => import('@/pages/account/RuleView')),
  News: lazyScreen(() => import('@/pages/account/News')),
  NewsDetail: lazyScreen(() => import('@/pages/account/NewsDetail')),
  Creation: lazyScreen(() => import('@/pages/ai/Creation')),
  AiChat: lazyScreen(() => import('@/pages/ai/AiChat')),
};
