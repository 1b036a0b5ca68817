import { Barlow_500Medium } from '@expo-google-fonts/barlow/500Medium';
import { type FontSource, loadAsync } from 'expo-font';

const titles = require('@/assets/fonts/titles.ttf') as FontSource;

/** Styles use these names. */
export const loadFonts = () =>
  loadAsync({ 'DINPro-Medium': Barlow_500Medium, AlimamaShuHeiTi: titles });
