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
  Withdrawal: lazyScreen(() => import('@/pages/wallet/Withdrawal')),
  WithdrawalRecord: lazyScreen(() => import('@/pages/wallet/WithdrawalRecord')),
  BankOutCardList: lazyScreen(() => import('@/pages/wallet/BankOutCardList')),
  BankOutList: lazyScreen(() => import('@/pages/wallet/BankOutList')),
  BankOutBind: lazyScreen(() => import('@/pages/wallet/BankOutBind')),
  BankBindCardList: lazyScreen(() => import('@/pages/wallet/BankBindCardList')),
  BankPayerList: lazyScreen(() => import('@/pages/wallet/BankPayerList')),
  BankPayerBind: lazyScreen(() => import('@/pages/wallet/BankPayerBind')),
  FinanceRecord: lazyScreen(() => import('@/pages/wallet/FinanceRecord')),
  Invitation: lazyScreen(() => import('@/pages/member/Invitation')),
};
