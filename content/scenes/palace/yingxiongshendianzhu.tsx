import { HubPage } from "#kit";

/** The hero shrine, where heroes rise, are given up, turned back and exchanged. */
export default (
  <HubPage
    tabs="tabCardOper"
    title="英灵殿"
    background="spiritHall"
    items={[
      { kind: "btn_shengxing", var: "btnUpStar" },
      { kind: "btn_xianji", var: "btnBack" },
      { kind: "btn_shuijing", var: "btnCrys", dot: "imgTipMakeStuff" },
      { kind: "btn_huitui", var: "btnRecovery" },
      { kind: "btn_jicheng", var: "btnTran" },
    ]}
  />
);
