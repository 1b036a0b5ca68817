// Places in the centres of Shanghai and Beijing, for the map and for the search.

/** A district per line: city and name, then its places with street, number, latitude and longitude (GCJ-02). */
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

/** Further places around every known place, with their distances in degrees of latitude and longitude. */
const NEIGHBOURS = [
  ['地铁站', 0.0012, 0.0009],
  ['便利店', -0.0008, 0.0014],
  ['咖啡馆', 0.0006, -0.0011],
  ['社区医院', -0.0021, -0.0016],
  ['大药房', 0.0017, 0.0023],
  ['停车场', -0.0013, -0.0004],
] as const;

export interface Place {
  name: string;
  city: string;
  district: string;
  street: string;
  number: string;
  lat: number;
  lng: number;
  /** The lowest zoom at which the map shows the name. */
  shownFrom: number;
}

/** The positions are in GCJ-02. */
export const places = PLACES.trim()
  .split('\n')
  .flatMap((line) => {
    const [head = '', ...known] = line.split('/');
    const [city = '', district = ''] = head.split(' ');
    return known.flatMap((text, order): Place[] => {
      const [name = '', street = '', number = '', lat, lng] = text.split(' ');
      const at = { lat: Number(lat), lng: Number(lng) };
      const place = { name, city, district, street, number, ...at, shownFrom: order ? 16 : 13 };
      const around = NEIGHBOURS.map(([kind, north, east], index) => ({
        ...place,
        name: `${name}${kind}`,
        number: `${parseInt(number) + 2 * (index + 1)}号`,
        lat: place.lat + north,
        lng: place.lng + east,
        shownFrom: 18,
      }));
      return [place, ...around];
    });
  });
