using Tovlin.Benchmarks;

using var gl = new GlCanvas(1080, 1920);
gl.Finish();
