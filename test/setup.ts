// Runs before each unit test file: a stage without a screen and real text widths.
import "#test/kit/headless";
import "./anew";
