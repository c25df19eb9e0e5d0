namespace Tovlin.Engine.Tests.Audio;

/// <summary>Measures how loud samples seem to an ear, in LUFS. They come 48,000 a second for each side, left and right in turn.</summary>
internal sealed class Loudness
{
    /// <summary>The samples of a tenth of a second, both sides together.</summary>
    private const int Slice = 9600;

    /// <summary>The mean power of each slice, with low and high frequencies weighted as an ear does.</summary>
    private readonly double[] slices;

    public Loudness(short[] samples)
    {
        slices = new double[samples.Length / Slice + 4];
        for (var side = 0; side < 2; side++)
        {
            var head = new Weighting(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
            var depths = new Weighting(1, -2, 1, -1.99004745483398, 0.99007225036621);
            for (var i = side; i < samples.Length; i += 2)
            {
                var heard = depths.Next(head.Next(samples[i] / 32768.0));
                slices[i / Slice] += heard * heard * 2 / Slice;
            }
        }
    }

    /// <summary>The loudness of the loudest fifth of a second: the measure for a short sound. An ear adds up about as much.</summary>
    public double Loudest => Course.Max();

    /// <summary>The loudness of every fifth of a second; each begins a tenth of a second after the one before.</summary>
    public IEnumerable<double> Course => Windows(2).Select(Level);

    /// <summary>The loudness of the whole without its pauses: the measure for music.</summary>
    public double Overall
    {
        get
        {
            var sounding = Windows(4).Where(power => Level(power) > -70).ToList();
            var pause = sounding.Average() / 10;
            return Level(sounding.Where(power => power > pause).Average());
        }
    }

    private static double Level(double power) => -0.691 + 10 * Math.Log10(power);

    private IEnumerable<double> Windows(int length) =>
        Enumerable.Range(0, slices.Length - length + 1).Select(start => slices[start..(start + length)].Average());

    private struct Weighting(double b0, double b1, double b2, double a1, double a2)
    {
        private double near;
        private double far;

        public double Next(double value)
        {
            var result = b0 * value + near;
            (near, far) = (b1 * value - a1 * result + far, b2 * value - a2 * result);
            return result;
        }
    }
}
