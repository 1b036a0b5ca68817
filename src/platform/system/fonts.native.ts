import { Barlow_500Medium } from '@expo-google-fonts/barlow/500Medium';
import { ZCOOLQingKeHuangYou_400Regular } from '@expo-google-fonts/zcool-qingke-huangyou/400Regular';
import { loadAsync } from 'expo-font';

/** Styles know the fonts by these names. */
export const loadFonts = () =>
  loadAsync({ 'DINPro-Medium': Barlow_500Medium, AlimamaShuHeiTi: ZCOOLQingKeHuangYou_400Regular });
