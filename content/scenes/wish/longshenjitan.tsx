import { Mark, PlayerBar } from "#kit";
import { AltarTabs } from "./_altar";

/** The altar of the dragon god, who grants wishes and gives heroes another shape. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/longshenjitan/bg_longshenjitan.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box var="boxContent" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }} />
    <PlayerBar purses={[30, 5]} />
    <AltarTabs />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
