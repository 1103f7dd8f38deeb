/*
 * Hands two contests to the shared hub page, one with a red dot and one with its own field.
 */
import { hubTabs } from "#builder/art/names";
import { PageHub } from "#kit";

const { tab_jingji, tab_guanjun } = hubTabs.pk;

/** The contests of the server. */
export default (
  <PageHub
    tabs="tabPvp"
    boxes={["boxContain"]}
    background="arena"
    items={[
      { kind: tab_jingji, dot: "imgTipArena" },
      { kind: tab_guanjun, var: "btnChapion" },
    ]}
  />
);
