import { Linking } from 'react-native';

import { checkLink } from './linkRule';

export const links = {
  async open(url: string, ...appSchemes: string[]) {
    checkLink(url, appSchemes);
    await Linking.openURL(url);
  },
};
