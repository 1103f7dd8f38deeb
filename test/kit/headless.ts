import { measureWithFonts } from "#builder/fonts";

// Texts are as wide in tests as on the page.
measureWithFonts();
