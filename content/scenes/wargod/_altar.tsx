import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Mark, Ribbon } from "#kit";

// Pages of the altar of the war gods.

export const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** A page with a place of its own behind it, its rules, and the way back. Its parts keep their distance from the middle. */
export const AltarPage = ({
  picture,
  title,
  help = true,
  children,
}: Common & { picture: string; title: string; help?: boolean; children?: Children }) => (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin={picture} width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <Ribbon title={title} x={165} y={16} />
    {help && <Mark kind="help" var="btnIntro" x={690} y={34} />}
    {children}
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
