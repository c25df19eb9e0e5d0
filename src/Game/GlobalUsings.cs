// The engine's words and the game's own base layer are spoken everywhere.
global using Tovlin.Engine;
global using Tovlin.Engine.Diagnostics;
global using Tovlin.Engine.Scenes;
global using Tovlin.Engine.Timing;
