using SkiaSharp;
using Tovlin.Benchmarks;
using Tovlin.Engine;

// Measures what players feel, as multiples of a yardstick, because machines differ:
// dotnet run -c Release --project tests/Benchmarks
using var world = new World();
using var gl = new GlCanvas(1080, 1920);
var emptyFrame = new Yardstick("an empty frame", _ => Show(canvas => canvas.Clear(SKColors.Black)));

var screen = new MainScreen();
world.Step();
emptyFrame.Measure("main screen, still", _ => Show(world.Renderer.Draw), 10);
emptyFrame.Measure("main screen, in motion", frame =>
{
    screen.Move(frame);
    world.Step(1 / 60.0);
    Show(world.Renderer.Draw);
}, 10);

void Show(Action<SKCanvas> draw)
{
    draw(gl.Canvas);
    gl.Finish();
}
