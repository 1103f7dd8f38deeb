import { SkillBook } from "../_skillBook";

/** All skills that divine stones can have. */
export default <SkillBook title="神石技能" tabs="蓝色,紫色,橙色,红色" tabsAt={76} />;
