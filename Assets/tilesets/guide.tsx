<?xml version="1.0" encoding="UTF-8"?>
<!-- Measures to lay into a map while it is drawn: the hero, his jumps, the lowest gap that he slides through. The
     game ignores tile layers. -->
<tileset version="1.10" name="guide" tilewidth="2052" tileheight="1482" tilecount="4" columns="0">
 <tile id="0"><image width="114" height="456" source="guide/hero.png"/></tile>
 <tile id="1"><image width="1368" height="912" source="guide/jump.png"/></tile>
 <tile id="2"><image width="2052" height="1482" source="guide/double_jump.png"/></tile>
 <tile id="3"><image width="456" height="228" source="guide/slide.png"/></tile>
</tileset>
