// The server's actions, the built-in hosts, and the actions that can't be sent twice in quick succession.
import { settings } from '@/platform/settings';
import { type Words, wordsOf } from '@/utils/words';

export interface HttpHost {
  domain: string;
  image: string;
  video: string;
  websocket: string;
  app_download: string;
}

/** Never changes at run time; `GOD.http_host` starts as a copy. */
export const API_HOST: Readonly<HttpHost> = {
  domain: settings.apiHost,
  image: '',
  video: '',
  websocket: '',
  app_download: '',
};

/** Time in ms after a request in which the action is not sent again. */
export const ASTRICT_URL: Readonly<Record<string, number>> = {
  login: 5000,
  red_send: 5000,
  super_update_vip: 5000,
  huifu_payment_micropay: 5000,
};

const ACTION_PATH = '/api/api.php?action=';

const CHAT_ACTIONS = `
  user_seach user_info_show im_message po_friends_are_you_ok po_friends_list po_ask_list_my
  po_ask_clear group_create group_show group_update_manager group_list group_user_out
  update_friends_infomation po_friends_list_group user_back_msg
  group_infomation_show group_bbs_list group_bbs_delete group_bbs_read group_set_name face_list
  im_session_set po_friends_list_group_seach im_record_history po_friends_im
  po_friends_list_show im_list im_send register_im register_agora ai_add_new view_ai_list
  ai_have_sum ai_add_clear red_send_init red_send red_get send_redluck_view po_like_list_my
  po_like_clear po_friends_black_po po_friends_black_list_po
`;

const OWN_ACTIONS = `
  get_request oss_init get_message_new get_region_json update_version machine_init
  order_pay_seach view_page login login_check update_trade_password view_infomation_list
  view_infomation_info view_quetion_list quetion_add_new face_init update_ico application_list
  result_find_init result_trade_password get_web_url ai_list human_list ai_best
  ali_ai_image_init ali_ai_cartoon ali_ai_info ali_ai_text_init ali_ai_text ali_ai_face_init
  ali_ai_face ai_get_music ai_back_delete update_my_ai chat_bind_user_client
  chat_get_session_list chat_send_room_message user_input user_input_list user_output_list
  output_init output view_trade_list output_check invest_change_init invest_change speed_input
  huifu_get_out_bank_bind_list huifu_bank_out_bind huifu_bank_out_unbind
  huifu_get_quick_bank_list huifu_bank_bind_init huifu_bank_bind_check
  huifu_get_quick_bank_bind_list huifu_bank_unbind huifu_bank_bind_start fee_online_init
  mobile_input_create mobile_input_list view_stock_send_list gu_change view_stock_gu_list
  user_input_create kd mobile_input_auto_list mobile_input_create_auto mobile_input_delete
  view_friends_list input_online_init user_card_list super_online_init card_pay user_stock_list
  memer_update_list signature_new_init red_list_new ad_my_list ad_create
  bouns_list_all super_update_vip view_friends_list_all signature_new_check view_moring_list
  link_po po_add link_po_like po_ask_list po_ask_add po_delete add_address view_address_list
  industry_list buycar_add buycar_update view_buycar_list order_create_init order_list
  link_goods main_shop order_create order_cancel order_cancel_back delete_address
  default_address order_request_send order_request_back_money link_shop
  shop_show more_goods_show view_rover_store union_order_list red_order_pay shop_set
  shop_set_init shop_update huifu_upload_file huifu_mer_join_save huifu_payment_micropay
  pay_set_init view_contribution_list_shop shop_index goods_set
  goods_delete goods_updown shop_set_get_money goods_list shop_output_list order_manager_list
  order_send view_gu_info_shop video_index video_show video_like video_pay video_list
  my_video_list upload_image_file huifu_bank_quickpay_check face_verify update_user_info
  huifu_mer_join_init goods_show order_finish order_stop
`;

/** The server supports these too, but the app does not use them. */
const UNUSED_CHAT_ACTIONS = `
  po_friends_black po_friends_black_list po_friends_love po_friends_fans group_add
  im_message_delete video_to_content
`;

const UNUSED_ACTIONS = `
  reg_init reg_check reg contact_us update_login_password update_nickname safe_index
  get_coin_address_list persion_info update_headimg add_coin_init add_coin_address quetion_main
  hot_quetion_show view_quetion_details exchange_start main view_wallet_list
  view_wallet_list_fait update_coin_address exchange_run view_earnings_page invest_index
  trade_index invest_init invest_create certification_init certification apply_init apply_create
  user_exchange_list find_init find_check result_login_password psm_index psm_start psm_step1
  psm_step2 psm_step3 psm_step4 trade_market trade_start trade trade_list trade_detailed
  trade_undo trade_history_record agreement_signed invest_back sun_index sun_init sun_create
  sun_order_list sun_order_show ven_start ven_run ex_history_record candy_index candy_get
  candy_insert game_index game_change ex_start_out ex_run_out transfer_init transfer_scan_start
  transfer_send transfer_run lock_index lock_init lock_create unlock unlock_init market_list
  ven_game_record view_bank_add_init view_bank_list default_bank delete_bank add_bank fund_index
  buy_history_record fund_create active_user_init active_user active_user_list kline
  grade_invest_init grade_invest_create head_request head_list invest_manager_list
  bouns_record_list view_qr trade_market_all block_list block address txid is_head
  is_head_update is_grade_update login_history_list add_address_check pool_list
  subscribe_buy_init subscribe_create msg view_manager_list view_manager view_manager_do report
  view_trade_number lock poundage_show lock_manager_add reg_start view_oto_list oto_entrust_init
  oto_entrust_submit oto_entrust_submit_start oto_user_submit oto_user_submit_start
  view_my_oto_list view_otc view_otc_list otc_quetion_add quetion_add oto_user_pay
  oto_user_sale_ok oto_order_cancel oto_order_complaint shop_init otc_shop_submit
  otc_shop_cancel otc_active add_bank_check view_oto_coin_array certification_super send_init
  update_test view_sw_bouns_list view_hold_bouns_list active_init active_run face_create_active
  basic_list_order send_to scan_start block_list_new view_friends_list_second market_list_new
  add_self delete_self money_output_init money_output money_output_check user_output_list_money
  card_pay_check user_seach_all im_list_delete update_friends_nickname red_list red_get_show
  red_get_run signature_init signature signature_true red_add_get_all view_rover_show
  order_cancel_back_new red_order ali_ai_cartoon_list signature_new order_result_pay
  get_openStorePay shop_set_bouns red_add
`;

export type ActionName = Words<typeof CHAT_ACTIONS | typeof OWN_ACTIONS>;
/** The name of an action in a request. A word before the "@" selects another host. */
export type ActionAlias = `@${ActionName}` | 'image@upload_image_file';

const toTable = (names: string, path: string): Record<string, string> =>
  Object.fromEntries(wordsOf(names).map((name: string) => [name, path + name]));

/** The paths of the chat, AI and feed actions, each beginning with `action`. */
export const getChatApiUrl = ({ action = '' } = {}) =>
  toTable(CHAT_ACTIONS + UNUSED_CHAT_ACTIONS, action);

/** Path of each action on its host. */
export const API_URL: Readonly<Record<string, string>> = {
  ...getChatApiUrl({ action: ACTION_PATH }),
  ...toTable(OWN_ACTIONS, ACTION_PATH),
  ...toTable(UNUSED_ACTIONS, ACTION_PATH),
  reg_check: `${ACTION_PATH}reg_init_check`,
  upload_image_file: '/Asdwe23sdDfdsiuogfdf.php',
};
