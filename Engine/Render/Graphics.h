#pragma once

namespace engine::graphics {

// Whether OpenGL may be called. Textures can be made and destroyed at any time: without a context they only
// keep their measures, and one that outlives its context is no longer drawn.

// Every context has a number of its own; 0 means that there is none.
int getContext();
// Called by the renderer when its context begins and ends.
void beginContext();
void endContext();

}  // namespace engine::graphics
