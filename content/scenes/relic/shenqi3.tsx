import { Html, Strong } from "#kit";
import { NextStep } from "./_relics";

/** The skill of a relic. */
export default (
  <scene width={710} height={384} mouseThrough>
    <icon var="imgSkill" x={60} y={20} width={96} height={96} sample={{ resID: "skill_mirror_5_109811.png" }} />
    <Strong var="labSkill" x={180} y={20} fontSize={26} sample={{ text: "镜照千山.3级" }} />
    <Html var="htmlSkill" x={180} y={58} width={470} height={80} sample={{ html: "对所有敌人造成78%攻击的伤害。" }} />
    <NextStep costs={["labSkillCost1", "labSkillCost2"]} button="btnSkillUp" label="提 升" full="技能已达最高等级" />
  </scene>
);
