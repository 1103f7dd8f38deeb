import { CampTabs, Frame } from "#kit";

/** All heroes of the game, by camp. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <Frame kind="dialog" x={4} y={206} width={742} height={784} pin={{ top: 206, bottom: 344 }} />
    <panel var="pCards" x={30} y={226} width={690} height={755} scroll="vertical" pin={{ top: 226, bottom: 353 }}>
      <vbox var="boxCard" width={690} space={18} />
    </panel>
    <CampTabs all={false} var="tabBelong" selectedIndex={-1} y={1010} pin={{ centerX: 0, bottom: 252 }} />
  </scene>
);
