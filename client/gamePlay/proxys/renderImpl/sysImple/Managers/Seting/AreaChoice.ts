import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { gerenxinxiUI } from "#ui/gerenxinxiUI";

type City = TplRows["mydb_tongshengtalk"];

const TABLE = "mydb_tongshengtalk";
const UNKNOWN = "请选择";

/** Where the player says that he lives, for the chat of his city: a list of provinces, and one of the cities there. */
export class AreaChoice {
  private readonly _all = readCities();
  private readonly _provinces = [...new Set(this._all.map(({ province }) => province))];
  private _cities: City[] = [];

  constructor(
    private readonly _ui: gerenxinxiUI,
    /** Hears the id of a city that is chosen. */
    private readonly _chosen: (id: number) => void,
  ) {
    const { listProvince, listCity } = _ui;
    listProvince.array = this._provinces.map(name => ({ name }));
    listProvince.selectHandler = index => this.chooseProvince(index);
    listCity.selectHandler = index => this.chooseCity(index);
    for (const list of [listProvince, listCity]) list.on("click", this, this.close);
    this.close();
  }

  /** The city that is selected; 0 for none. */
  get selected(): number {
    return this._cities[this._ui.listCity.selectedIndex]?.id ?? 0;
  }

  /** Selects a city by its id. */
  show(id: number): void {
    const { listProvince, listCity, labProvince, labCity } = this._ui;
    const city = this._all.find(other => other.id === id);
    listProvince.selectedIndex = city ? this._provinces.indexOf(city.province) : -1;
    listCity.selectedIndex = city ? this._cities.indexOf(city) : -1;
    if (!city) labProvince.text = labCity.text = UNKNOWN;
  }

  private chooseProvince(index: number): void {
    const { listCity, labProvince } = this._ui;
    const province = this._provinces[index];
    labProvince.text = province;
    this._cities = this._all.filter(city => city.province === province);
    listCity.array = this._cities.map(({ city }) => ({ name: city }));
    // the first city of the new province is another one, though it has the same place
    listCity.selectedIndex = -1;
    listCity.selectedIndex = this._cities.length ? 0 : -1;
  }

  private chooseCity(index: number): void {
    const city = this._cities[index];
    this._ui.labCity.text = city?.city;
    if (city) this._chosen(city.id);
  }

  // ---- opening the lists

  toggleProvinces(): void {
    this.open(!this._ui.imgProvince.visible, false);
  }

  toggleCities(): void {
    if (this._cities.length) this.open(false, !this._ui.imgCity.visible);
    else SendMsgTools.message("请先选择省份");
  }

  private close(): void {
    this.open(false, false);
  }

  private open(provinces: boolean, cities: boolean): void {
    const { imgProvince, imgCity, btnArrow1, btnArrow2 } = this._ui;
    imgProvince.visible = provinces;
    imgCity.visible = cities;
    btnArrow1.rotation = provinces ? 180 : 0;
    btnArrow2.rotation = cities ? 180 : 0;
  }
}

/** The table's rows by their ids, which follow each other; what comes after a gap doesn't count. */
function readCities(): City[] {
  const cities: City[] = [];
  for (let row = QueryTools.findTpl(1, TABLE); row; row = QueryTools.findTpl(cities.length + 1, TABLE))
    cities.push(row);
  return cities;
}
