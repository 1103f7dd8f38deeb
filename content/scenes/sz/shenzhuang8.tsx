import { Sign } from "#kit";
import { SkillBook } from "../_skillBook";

/** All skills that divine gear can have, by their levels. */
export default (
  <SkillBook title="神装技能" tabs="1级,2级,3级,4级,5级" tabsAt={24}>
    <Sign kind="more" var="imgArrow" x={267} y={460} visible={false} />
  </SkillBook>
);
