// The web page for charging stations. In production it belongs to an outside service.
import type { chargingPage } from '../../src/pages/wallet/ThirdKdView';
import { type Actions, asData, type Pages, type Sent } from '../server/protocol';

const STATIONS = ['人民广场停车场', '静安公园地下车库', '苏州河畔充电站', '徐家汇商圈', '世纪大道'];

const page = (title: string, body: string) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<style>
  body { margin: 0; padding: 16px; background: #f5f6f8; color: #222; font: 15px sans-serif }
  h1 { margin: 4px 0 16px; font-size: 20px }
  a, button { display: block; box-sizing: border-box; width: 100%; margin: 0 0 10px; padding: 14px 16px; border: 0;
    border-radius: 10px; background: #fff; color: inherit; font: inherit; text-align: left; text-decoration: none }
  small { display: block; margin-top: 4px; color: #999 }
  button { margin-top: 18px; background: #e14b4a; color: #fff; text-align: center }
</style>
${body}
</html>`;

export const actions: Actions = {
  kd: ({ origin, field }) =>
    asData({
      url: `${origin}/charging/?lng=${Number(field('lng'))}&lat=${Number(field('lat'))}`,
      user_agent: 'OrbelleAI/Charging',
    } satisfies Sent<typeof chargingPage>),
};

export const pages: Pages = {
  '/charging/'({ request }) {
    const { pathname, searchParams } = new URL(request.url!, 'http://sandbox');
    const station = STATIONS[Number(pathname.split('/')[2]) - 1];
    if (!station) {
      const isKnown = Number(searchParams.get('lat')) !== 0;
      const rows = STATIONS.map(
        (name, index) =>
          `<a href="/charging/${index + 1}">${name}<small>${(0.4 + index * 0.7).toFixed(1)}km · 空闲 ${index + 2} 枪 · 1.28元/度</small></a>`,
      );
      return page('充电桩', `<h1>${isKnown ? '附近的充电站' : '全部充电站'}</h1>${rows.join('')}`);
    }
    return page(
      station,
      `<h1>${station}</h1>
<p id="gun">插好充电枪，扫描枪上的二维码开始充电</p>
<button onclick="dadaInfo.getScancode()">扫码充电</button>
<script>function showCodeResult({ result }) { gun.textContent = '正在充电：' + result }</script>`,
    );
  },
};
