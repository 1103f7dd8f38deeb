import { Html, Strong } from "#kit";

/** A status within the tip of a skill. */
export default (
  <scene width={472} height={90}>
    <control
      is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.BuffBox"
      var="boxCell"
      width={472}
      height={90}
    >
      <icon name="icon" y={2} width={56} height={56} sample={{ resID: "buff900002.png" }} />
      <Strong name="name" x={72} y={2} sample={{ text: "【荆棘】" }} />
      <Html name="desc" x={80} y={34} width={392} sample={{ html: "受到攻击时将25%的伤害还给对方，持续3回合" }} />
    </control>
  </scene>
);
