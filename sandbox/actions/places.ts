// The map provider: finds places, names positions, and has pages for those without a map app. It knows the middle of
// Shanghai and of Beijing.
import { bdConvertGd, gcjToBd, spaceDistance } from '../../src/utils/coordinates';
import type { Call, Pages } from '../server/protocol';

/** A district a line: its city and name, then its places with street, number, latitude and longitude (GCJ-02). */
const PLACES = `
上海市 黄浦区/人民广场 人民大道 185号 31.2303 121.4737/上海博物馆 人民大道 201号 31.2283 121.4756/上海大剧院 黄陂北路 286号 31.2298 121.4719/人民公园 南京西路 231号 31.2331 121.4737/南京路步行街 南京东路 299号 31.2363 121.4803/上海书城 福州路 465号 31.2343 121.4788/外滩 中山东一路 18号 31.2397 121.4903/和平饭店 南京东路 20号 31.2391 121.4893/豫园 安仁街 137号 31.2272 121.4921/新天地 太仓路 181弄 31.2204 121.4752/田子坊 泰康路 210弄 31.2083 121.4686
上海市 静安区/静安寺 南京西路 1686号 31.2235 121.4454/静安公园 南京西路 1649号 31.2221 121.4473/上海自然博物馆 北京西路 510号 31.2354 121.4626/上海站 秣陵路 303号 31.2494 121.4557
上海市 徐汇区/徐家汇公园 肇嘉浜路 889号 31.1987 121.4418/上海图书馆 淮海中路 1555号 31.2086 121.4443/武康大楼 淮海中路 1850号 31.2051 121.4379
上海市 浦东新区/东方明珠 世纪大道 1号 31.2397 121.4998/上海中心大厦 银城中路 501号 31.2335 121.5055/滨江大道 滨江大道 2967号 31.2388 121.4965/世纪公园 锦绣路 1001号 31.2157 121.5519
北京市 东城区/天安门广场 东长安街 1号 39.9037 116.3977/故宫博物院 景山前街 4号 39.9180 116.3970/王府井步行街 王府井大街 138号 39.9152 116.4110/北京站 毛家湾胡同 13号 39.9042 116.4270/雍和宫 雍和宫大街 12号 39.9474 116.4171/天坛公园 天坛东路 1号 39.8822 116.4066/南锣鼓巷 鼓楼东大街 77号 39.9373 116.4030
北京市 西城区/北海公园 文津街 1号 39.9255 116.3890/西单图书大厦 西长安街 17号 39.9073 116.3742/什刹海公园 羊房胡同 23号 39.9403 116.3817
北京市 朝阳区/三里屯 三里屯路 19号 39.9340 116.4547/国贸大厦 建国门外大街 1号 39.9088 116.4605/朝阳公园 朝阳公园南路 1号 39.9440 116.4820/奥林匹克公园 北辰东路 15号 40.0030 116.3910
北京市 海淀区/颐和园 新建宫门路 19号 39.9999 116.2755/国家图书馆 中关村南大街 33号 39.9431 116.3240
`;

/** What stands around every known place, so many degrees away. */
const NEIGHBOURS = [
  ['地铁站', 0.0012, 0.0009],
  ['便利店', -0.0008, 0.0014],
  ['咖啡馆', 0.0006, -0.0011],
  ['社区医院', -0.0021, -0.0016],
  ['大药房', 0.0017, 0.0023],
  ['停车场', -0.0013, 0.0004],
] as const;

/**
 * Latitude and longitude stay in GCJ-02 here, as in the table. Callers that speak BD-09 convert at
 * the edge, on the way in with pointOf or on the way out with gcjToBd.
 */
interface Place {
  name: string;
  city: string;
  district: string;
  street: string;
  number: string;
  lat: number;
  lng: number;
}

/**
 * Built once, when the module loads. Each known place gives seven entries: itself and its six
 * neighbours. Slashes separate places and single spaces separate their parts, so no name, street
 * or number in the table may contain either.
 */
const places = PLACES.trim()
  .split('\n')
  .flatMap((line) => {
    // The first piece is the head, such as "上海市 黄浦区", and the rest are the places of that
    // district.
    const [head = '', ...known] = line.split('/');
    const [city = '', district = ''] = head.split(' ');
    return known.flatMap((text): Place[] => {
      const [name = '', street = '', number = '', lat, lng] = text.split(' ');
      const place = { name, city, district, street, number, lat: Number(lat), lng: Number(lng) };
      // A neighbour keeps the city, district and street, and gets a house number of its own.
      // parseInt stops at the first character that is not a digit, so "185号" gives 187号 for the
      // first neighbour and 197号 for the sixth, and "181弄" starts at 183号.
      const around = NEIGHBOURS.map(([kind, north, east], index) => ({
        ...place,
        name: `${name}${kind}`,
        number: `${parseInt(number) + 2 * (index + 1)}号`,
        lat: place.lat + north,
        lng: place.lng + east,
      }));
      return [place, ...around];
    });
  });

/** "latitude,longitude" of a query, in GCJ-02. */
function pointOf({ field }: Call, isBd: boolean) {
  // Latitude comes first in the text. An empty field becomes 0 and text that is no number becomes
  // NaN; the next check takes both for a missing position, so a coordinate of exactly 0 also
  // counts as missing.
  const [lat = 0, lng = 0] = field('location').split(',').map(Number);
  if (!lat || !lng) return null;
  // The converter takes and returns longitude first, the reverse of the order in the query.
  const [lon, latitude] = isBd ? bdConvertGd(lng, lat) : [lng, lat];
  return { lat: latitude, lng: lon };
}

type Spot = NonNullable<ReturnType<typeof pointOf>>;
const metresTo = (from: Spot, { lat, lng }: Spot) =>
  Math.round(spaceDistance(from.lat, from.lng, lat, lng) * 1000);
/**
 * Sorts a copy, because sort works in place and the caller may pass the shared list of places.
 * Without a position the same array comes back, so callers must not change the result.
 */
const nearestFirst = (from: Spot | null, list: Place[]) =>
  from ? [...list].sort((a, b) => metresTo(from, a) - metresTo(from, b)) : list;

function find(text: string, region: string, from: Spot | null) {
  // Text fits when it is part of the name and address, or when it contains the street. The second
  // case finds whole addresses with other separators, such as "上海市-黄浦区-人民大道185号", and brings in
  // everything else on that street. Empty text fits every place.
  const fits = ({ name, city, district, street, number }: Place) =>
    `${name} ${city}${district}${street}${number}`.includes(text) || text.includes(street);
  const found = places.filter(fits);
  // The region is a preference, not a condition: if nothing found lies in that city or district,
  // or the region is empty, all finds stay.
  const inRegion = found.filter(({ city, district }) => [city, district].includes(region));
  const list = nearestFirst(from, inRegion.length ? inRegion : found);
  // Who types "公园" means a park, not the shop beside it.
  const rank = ({ name }: Place) => (name.endsWith(text) ? 0 : name.includes(text) ? 1 : 2);
  // The sort is stable, so the order by distance survives within each rank. For "公园", 人民公园 has
  // rank 0, 人民公园便利店 has rank 1, and a place that fits by its address alone has rank 2.
  return [...list].sort((a, b) => rank(a) - rank(b));
}

const uidOf = ({ name }: Place) => Buffer.from(name).toString('hex').slice(-24);

export const pages: Pages = {
  '/place/v2/suggestion'(call) {
    // This query gives its position in GCJ-02 already, so nothing is converted.
    const found = find(call.field('query'), call.field('region'), pointOf(call, false));
    const result = found.slice(0, 10).map((place) => ({
      name: place.name,
      location: { lat: place.lat, lng: place.lng },
      uid: uidOf(place),
      province: place.city,
      city: place.city,
      district: place.district,
      address: `${place.city}-${place.district}-${place.street}${place.number}`,
    }));
    return { status: 0, message: 'ok', result };
  },

  '/place/v2/search'(call) {
    // A missing or zero size means ten. Pages count from 0, so page 2 of size 10 starts at the
    // index 20.
    const size = Number(call.field('page_size')) || 10;
    const start = Number(call.field('page_num')) * size;
    const found = find(call.field('query'), '', pointOf(call, true));
    const results = found.slice(start, start + size).map((place) => ({
      name: place.name,
      location: { lat: place.lat, lng: place.lng },
      uid: uidOf(place),
      province: place.city,
      city: place.city,
      area: place.district,
      address: `${place.street}${place.number}`,
    }));
    return { status: 0, message: 'ok', results };
  },

  '/reverse_geocoding/v3/'(call) {
    const from = pointOf(call, true);
    // Without a position this is the unsorted list, which the check below turns away before its
    // first place can pass for the nearest.
    const around = nearestFirst(from, places);
    const [nearest] = around;
    if (!from || !nearest) return { status: 2, message: 'Request Parameter Error' };
    const radius = Number(call.field('radius')) || 1000;
    // The radius limits these places but not the address, so a position far from everything still
    // gets the nearest address, with an empty list. The order by distance carries over, so the cut
    // to 20 keeps the nearest ones.
    const pois = around
      .filter((place) => metresTo(from, place) <= radius)
      .map((place) => {
        // Longitude first again: x is the longitude and y the latitude, now in BD-09 for the
        // answer.
        const [x, y] = gcjToBd(place.lng, place.lat);
        const addr = `${place.city}${place.district}${place.street}${place.number}`;
        return { name: place.name, addr, distance: String(metresTo(from, place)), point: { x, y } };
      });
    const { city, district, street, number } = nearest;
    return {
      status: 0,
      result: {
        formatted_address: `${city}${district}${street}${number}`,
        cityCode: city === '上海市' ? 289 : 131,
        addressComponent: {
          ...{ country: '中国', country_code: 0, province: city, city, district, street },
          street_number: number,
        },
        pois: pois.slice(0, 20),
      },
    };
  },

  '/baidu-map/': mapPage,
  '/amap/': mapPage,
};

/**
 * Serves both map links, which name the place in different fields; the first one with text wins.
 * The characters that begin a tag or an entity are removed, because the texts go into the HTML as
 * they are, and there only between tags.
 */
function mapPage({ field }: Call) {
  const clean = (text: string) => text.replace(/[<>&]/g, '');
  const name = clean(field('title') || field('name') || field('keyword') || field('address'));
  const point = clean(field('location') || field('position'));
  return `<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><link rel="icon" href="data:,"><title>地图 ${name}</title>
<body style="font-family:sans-serif;padding:24px"><h1>${name}</h1><p>${clean(field('content'))}</p><p>${point}</p>`;
}
