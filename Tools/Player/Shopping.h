#pragma once

// Spends the crystals on what makes the hero strongest for its price, within what his level allows, and puts
// it on. By the shop's rules, but without leafing through its pages.
void goShopping();
