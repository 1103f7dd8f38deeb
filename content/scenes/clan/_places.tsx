import type { Common } from "#builder/scenes/elements";
import { Strong } from "#kit";

/**
 * The background of a page that opens over the hall. Its picture comes later than the page: until then there is a colour, which
 * lies in the page's atlas.
 */
export const Backdrop = ({ skin, color }: { skin: string; color: string }) => (
  <>
    <picture skin={color} x={0} y={0} width={750} height={1334} pin={{ top: 0, bottom: 0 }} />
    <picture var="imgAdptBg" skin={skin} x={0} y={0} width={750} height={1334} mouse />
  </>
);

/** The medal of the player's own place, its number, or a word that he has none, on two lines where it is long. */
export const OwnRank = ({ isLong, ...props }: Common & { isLong?: boolean }) => (
  <box width={76} height={64} {...props}>
    <picture name="imgRank" x={6} width={64} height={64} sample={{ skin: "" }} />
    <Strong
      name="labRank"
      x={isLong ? 12 : 0}
      width={isLong ? 52 : 76}
      height={64}
      wordWrap={isLong}
      align="center"
      valign="middle"
      sample={{ text: "未上榜" }}
    />
  </box>
);
