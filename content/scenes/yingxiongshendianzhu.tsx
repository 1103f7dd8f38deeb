import { HubPage } from "#kit";

/** The hero shrine, where heroes rise, are given up, turned back and exchanged. */
export default (
  <HubPage
    tabs="tabCardOper"
    title="英灵殿"
    background="palace"
    items={[
      { kind: "btn_shengxing" },
      { kind: "btn_xianji" },
      { kind: "btn_shuijing", var: "btnCrys", dot: "imgTipMakeStuff" },
      { kind: "btn_huitui", var: "btnRecovery" },
      { kind: "btn_jicheng" },
    ]}
  />
);
