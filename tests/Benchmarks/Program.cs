using System.Diagnostics;
using SkiaSharp;
using Tovlin.Benchmarks;

using var gl = new GlCanvas(1080, 1920);
Console.WriteLine(gl.Canvas.Context?.GetType() + " " + gl.Canvas.Surface?.Context?.GetType());
using var raster = SKSurface.Create(new SKImageInfo(200, 200, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
raster.Canvas.Clear(SKColors.Red);
using var img = raster.Snapshot();
var t = img.ToTextureImage((GRContext)gl.Canvas.Context!);
Console.WriteLine(t?.IsTextureBacked);
for (int k = 0; k < 5; k++)
{
    var w = Stopwatch.StartNew();
    for (int i = 0; i < 50; i++) { gl.Canvas.Clear(SKColors.Black); gl.Canvas.DrawImage(t, 10, i, SKSamplingOptions.Default); gl.Finish(); }
    Console.WriteLine(w.Elapsed.TotalMilliseconds / 50);
}
