/*
 * Shows a dialog with a list of records, each with a portrait, a name, a power and a button to
 * watch the fight. The list repeats `victory`, whose parts carry names instead of vars because
 * there are many of each.
 */
import { titles } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, OnDark, Portrait, Small, Strong } from "#kit";

/**
 * Shared by the cell, its frame and the list's width. Two rows and the gap fill the list exactly:
 * 2 * 124 + 12 = 260.
 */
const row = { width: 560, height: 124 } as const;

/**
 * The tags `fast` and `min` lie at the same spot and `min` is drawn later, so it covers `fast`
 * while both are visible.
 */
const victory = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.chlgBook.RecBox" {...row}>
    <Frame kind="row" {...row} />
    <Portrait icon="boxHead" level="lev" x={18} y={18} />
    <Strong name="name" x={124} y={28} sample={{ text: "s1.慕容雪" }} />
    <row x={124} y={70} gap={6}>
      <Small text="战力" />
      <Small name="cp" width={140} sample={{ text: "158200" }} />
    </row>
    {[
      ["fast", "最快通关"],
      ["min", "最低战力"],
    ].map(([name, text]) => (
      <picture name={name} {...titles.tag} x={428} y={16} width={116} height={32}>
        <OnDark text={text} width={104} height={32} align="center" valign="middle" fontSize={sizes.small - 2} />
      </picture>
    ))}
    <Btn name="btn" label="观看" size="small" x={420} y={60} />
  </control>
);

/** How others have beaten a boss of the challenge book. */
export default (
  <Dialog title="通关战报" height={400}>
    <list var="listRecs" width={row.width} height={260} spaceY={12} cell={victory} />
  </Dialog>
);
