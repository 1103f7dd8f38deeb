import { Choice, Dialog, RedDot, Tabs } from "#kit";
import { page } from "../_looks";

const tabs = ["头像", "头像框", "形象", "称号"];
const tab = 150;

/** What the player looks like to others: each tab is a page of its own. */
export default (
  <Dialog title="外 观" width={720} height={1150}>
    <Tabs var="tabFeature" gap={8} width={4 * tab + 24} height={58} selectedIndex={0}>
      {tabs.map((label, index) => (
        <Choice kind="tab" name={`item${index}`} label={label} width={tab}>
          {index === 3 && <RedDot var="imgTipTitle" x={tab - 26} y={-6} />}
        </Choice>
      ))}
    </Tabs>
    <box var="boxContent" {...page} />
  </Dialog>
);
