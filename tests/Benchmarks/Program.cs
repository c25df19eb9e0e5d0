using SkiaSharp;
using Tovlin.Benchmarks;
using Tovlin.Engine;

// Measures what players feel, as multiples of a yardstick, because machines differ. Best while the machine does nothing else:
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
emptyFrame.Measure("idle frame, nothing drawn", _ => world.Step(), 0.1);
MeasureWaste();

var list = new LongList();
emptyFrame.Measure("list of 10,000 rows, loaded", _ => Step(list.Load), 2);
emptyFrame.Measure("list of 10,000 rows, flicked", frame => Step(() => list.Flick(frame)), 0.5);
emptyFrame.Measure("a text in the list changes", frame => Step(() => list.Write(frame)), 0.2);

void Step(Action change)
{
    change();
    world.Step(1 / 60.0);
}

void Show(Action<SKCanvas> draw)
{
    draw(gl.Canvas);
    gl.Finish();
}

void MeasureWaste()
{
    const int Frames = 1000;
    var before = GC.GetAllocatedBytesForCurrentThread();
    for (var i = 0; i < Frames; i++)
        world.Step();
    var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
    Console.WriteLine($"{"idle frame, memory thrown away",-34}{bytes,8} bytes{(bytes == 0 ? "" : "  TOO MUCH: 0")}");
    if (bytes > 0)
        Environment.ExitCode = 1;
}
