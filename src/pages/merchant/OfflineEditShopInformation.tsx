// Edits the data of a shop that is already open.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import {
  type BeforeRemoveEvent,
  leavePage,
  type ScreenHooks,
  type ScreenProps,
} from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { recordShows } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { oneAtATime } from '@/app/session/oneAtATime';
import { FormScroll } from '@/components/form/FormScroll';
import { HeaderBar } from '@/components/header/HeaderBar';
import { PillButton } from '@/components/header/PillButton';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { areShown } from '@/components/media/uploadFiles';
import { Confirm } from '@/components/popup/Confirm';
import { confirmLeaving } from '@/components/screen/confirmLeaving';
import { LicenceSection } from '@/components/shop/LicenceSection';
import { Touch } from '@/components/Touch';
import { read } from '@/utils/shape';
import { isSameText } from '@/utils/text';

import { FormCard, FormRows } from './form/cards';
import { FormLoading } from './form/FormLoading';
import { FormState } from './form/FormState';
import { ChoiceRow, TextRow } from './form/formRows';
import { HoursRow } from './profile/HoursRow';
import { IndustryRow, pickIndustry } from './profile/IndustryRow';
import { Introduction } from './profile/Introduction';
import { ShopPhotos, type ShopPhotosHandle } from './profile/ShopPhotos';
import { uploadPicture } from './form/uploadPicture';
import {
  FIXED_NOTE,
  type IndustryEntry,
  industries,
  industryName,
  photosOf,
  type ShopProfile,
  shopProfile,
} from './shopProfile';

interface State {
  /** The industries to choose from; null until they and the profile have loaded. */
  list: readonly IndustryEntry[] | null;
  /** A newly picked banner, as a file on the phone. */
  banner: string;
}

const TITLE = '编辑商家信息';
const MOST = 100;

const TEXTS = ['shop_phone', 'shop_content', 'shop_open_time', 'shop_end_time'] as const;

/** Whether the server's shop has the values that were sent. `pictures` are stored addresses. */
function isSaved(
  sent: ShopProfile & { pictures: readonly string[] },
  now: ShopProfile,
  list: readonly IndustryEntry[],
) {
  const shown = sent.shop_type === 'store' ? photosOf(now) : [now.shop_banner];
  return (
    TEXTS.every((name) => isSameText(sent[name], now[name])) &&
    industryName(list, now.shop_hangye) === industryName(list, sent.shop_hangye) &&
    areShown(sent.pictures, shown)
  );
}

export default class OfflineEditShopInformation
  extends Component<ScreenProps, State>
  implements ScreenHooks
{
  static readonly SAFE_VIEW = tint.panel;

  override state: State = { list: null, banner: '' };

  private readonly form = new FormState(read({}, shopProfile));
  private readonly photos = createRef<ShopPhotosHandle>();

  override componentDidMount() {
    // Refreshes the position that the search for nearby shops uses: the merchant is probably in the shop now.
    void GOD.fn.location.get();
  }

  onListenerBeforeRemove(event: BeforeRemoveEvent) {
    if (this.form.isChanged) confirmLeaving(event, this.props.navigation);
  }

  /** Reloading replaces the form's values, so the user has to wait for it. */
  private readonly getData = async () => {
    const shape = { ...shopProfile, ...industries };
    const loading = this.state.list ? 'blocking' : true;
    const answer = await loadFor(this, 'shop_set_init', {}, shape, { loading });
    if (!answer) return;
    const { resultData: list, ...profile } = answer;
    // If the answer lacks the type of the shop, the page uses the type that it was opened with.
    profile.shop_type ||= read(this.props.route.params, { shop_type: '' }).shop_type;
    this.form.begin(profile);
    this.setState({ list, banner: '' });
  };

  private readonly openUpload = () =>
    uploadPicture((path, local) => {
      this.form.set({ shop_banner: path });
      this.setState({ banner: local });
    });

  private readonly onSubmit = () => Confirm.open(TITLE, () => this.onHandle());

  private readonly onHandle = oneAtATime(async () => {
    const profile = this.form.values;
    const photos = this.photos.current;
    const pictures = photos ? await photos.store() : [profile.shop_banner];
    if (!pictures) return;
    const fields = {
      shop_phone: profile.shop_phone,
      hangye: profile.shop_hangye,
      shop_hangye: profile.shop_hangye,
      shop_content: profile.shop_content,
      shop_open_time: profile.shop_open_time,
      shop_end_time: profile.shop_end_time,
      shop_img: pictures.join(','),
    };
    const hasArrived = () =>
      recordShows('shop_set_init', {}, shopProfile, (now) =>
        isSaved({ ...profile, pictures }, now, this.state.list!),
      );
    if (!(await sendOnce('shop_update', fields, hasArrived))) return;
    this.form.saved = this.form.values;
    leavePage(this.props.navigation);
  });

  private renderForm(list: readonly IndustryEntry[]) {
    const { form } = this;
    const profile = form.values;
    const { banner } = this.state;
    return (
      <View key={form.fillings} style={styles.cards}>
        {profile.shop_type === 'shop' && (
          <Banner picture={banner || profile.shop_banner} onPress={this.openUpload} />
        )}
        {profile.shop_type === 'store' && (
          <ShopPhotos
            ref={this.photos}
            photos={photosOf(profile)}
            onChange={(photos) =>
              form.set({ shopBannerArray: photos.map((imgsrc) => ({ imgsrc })) })
            }
          />
        )}
        <FormRows>
          <ChoiceRow label="店铺名称" note={FIXED_NOTE} value={profile.shop_name} />
          <IndustryRow
            industry={profile.shop_hangye}
            list={list}
            onPress={() => pickIndustry(list, (shop_hangye) => form.choose(this, { shop_hangye }))}
          />
        </FormRows>
        <FormCard>
          <LicenceSection
            picture={profile.shop_card}
            note={`（${FIXED_NOTE}）`}
            caption="营业执照照片"
          />
        </FormCard>
        <FormRows>
          <HoursRow hours={profile} onChange={(hours) => form.choose(this, hours)} />
          <TextRow
            label="联系方式"
            placeholder="请输入联系方式"
            type="number-pad"
            defaultValue={profile.shop_phone}
            getValue={(shop_phone) => form.set({ shop_phone })}
          />
          <ChoiceRow label="商家地址" note={FIXED_NOTE} value={profile.shop_address_show} />
        </FormRows>
        <Introduction
          text={profile.shop_content}
          most={MOST}
          onChange={(shop_content) => form.set({ shop_content })}
        />
      </View>
    );
  }

  override render() {
    const { navigation } = this.props;
    const { list } = this.state;
    if (!list) return <FormLoading title={TITLE} navigation={navigation} load={this.getData} />;
    return (
      <View style={styles.page}>
        <HeaderBar
          centerTitle={TITLE}
          navigation={navigation}
          rightBar={<PillButton title="完成" onPress={this.onSubmit} />}
        />
        <FormScroll onRefresh={this.getData} onSubmit={this.onSubmit}>
          {this.renderForm(list)}
        </FormScroll>
      </View>
    );
  }
}

const Banner = ({ picture, onPress }: { picture: string; onPress(): void }) => (
  <FormCard>
    <Touch style={styles.banner} onPress={onPress}>
      <View style={styles.tile}>
        {picture === '' ? (
          <Icon name="icon-df-add" size={32} color={tint.hint} />
        ) : (
          <ImageUri source={{ uri: picture }} thumb={200} style={styles.picture} />
        )}
      </View>
      <Text style={styles.caption}>点击替换图片</Text>
    </Touch>
  </FormCard>
);

const TILE = 110;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  cards: { gap: space.apart, padding: space.apart },
  banner: { alignSelf: 'center', alignItems: 'center', gap: space.near },
  tile: {
    width: TILE,
    height: TILE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: tint.panel,
  },
  picture: { width: TILE, height: TILE },
  caption: { fontSize: 12, color: tint.faint },
});
