import { HubPage } from "#kit";

/** The frame of all that has to do with heroes. */
export default (
  <HubPage
    tabs="tabCardFunc"
    title="英 雄"
    background="heroesHall"
    items={[
      { kind: "btn_yingxiong", dot: "imgTipCard" },
      { kind: "btn_tujian", dot: "imgTipLibra" },
      { kind: "btn_shenshou", dot: "imgTipSacredAni" },
      { kind: "btn_zhenfa", dot: "imgTipZhenfa" },
      { kind: "btn_fengshen", dot: "imgTipConfer" },
    ]}
  />
);
