/*
 * Builds a hub page out of one table of thirteen entries. Each entry joins a tab picture from the
 * art names to a button variable, a tag and mostly a red dot; the code entry at the end has no
 * dot. The activity tabs are handed over separately and start after the fixed ones.
 */
import { hubTabs } from "#builder/art/names";
import { ActivityTabs, PageHub } from "#kit";

/**
 * The tabs start at 13 * 117 = 1521, one step of 117 for each entry, so the 13 must change
 * whenever an entry is added or removed.
 */
const { tab_qiandao, tab_zhaohui, tab_yueka, tab_tequanka, tab_jijin1, tab_jijin2, tab_chaozhi, tab_zhizun } =
  hubTabs.fuli;
/**
 * The variable and dot names follow no single pattern (imgTipSign, imgResRecovery, imageLuxury),
 * so they can't be derived from the tag.
 */
const { tab_meiri, tab_meizhou, tab_meiyue, tab_leichong, tab_duihuan } = hubTabs.fuli;

/** All that players get again and again. */
export default (
  <PageHub
    tabs="tabWelfare"
    boxes={["boxContent", "boxAct", "boxLimit", "boxFund"]}
    background="morning"
    items={[
      { kind: tab_qiandao, var: "btnSignin", tag: "sign", dot: "imgTipSign" },
      { kind: tab_zhaohui, var: "btnResRecovery", tag: "resrecovery", dot: "imgResRecovery" },
      { kind: tab_yueka, var: "btnMonth", tag: "month", dot: "imgTipMonth" },
      { kind: tab_tequanka, var: "btnMonCard", tag: "moncard", dot: "imgTipMonCard" },
      { kind: tab_jijin1, var: "btnFund0", tag: "fund0", dot: "imgTipFund0" },
      { kind: tab_jijin2, var: "btnFund1", tag: "fund1", dot: "imgTipFund1" },
      { kind: tab_chaozhi, var: "btnIndulgence", tag: "indulgence", dot: "imgTipIndulgence" },
      { kind: tab_zhizun, var: "btnLuxury", tag: "luxury", dot: "imageLuxury" },
      { kind: tab_meiri, var: "btnOneDay", tag: "oneday", dot: "imgTipDay" },
      { kind: tab_meizhou, var: "btnWeek", tag: "week", dot: "imgTipWeek" },
      { kind: tab_meiyue, var: "btnLimitMonth", tag: "limitmonth", dot: "imgTipMon" },
      { kind: tab_leichong, var: "btnLeap", tag: "leap", dot: "imgTipLeap" },
      { kind: tab_duihuan, var: "btnCode", tag: "code" },
    ]}
    more={<ActivityTabs x={13 * 117} width={0} />}
  />
);
