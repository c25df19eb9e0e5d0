using System.Numerics;

namespace Tovlin.Engine.Motion;

/// <summary>Paths that lead away from a value and back to it, by the share of the time.</summary>
internal static class Swing
{
    public static Func<float, Vector4> Punch(Vector4 strength, int vibrato, float elasticity) => share =>
    {
        // The value swings out, then to and fro with less and less force. Elasticity scales the swings to the other side.
        var swing = MathF.Sin(share * MathF.PI * Math.Max(vibrato, 1));
        if (swing < 0)
            swing *= elasticity;
        return strength * (swing * (1 - share));
    };

    public static Func<float, Vector4> Shake(
        Chance chance, Vector2 strength, float seconds, int vibrato, float randomness, bool fadesOut)
    {
        var jolts = Math.Max(2, (int)MathF.Round(vibrato * seconds));
        var places = new Vector2[jolts + 1];
        var angle = chance.Between(0, MathF.Tau);
        for (var i = 1; i < jolts; i++)
        {
            angle += MathF.PI + chance.Between(-randomness, randomness) * MathF.PI / 180;
            var force = fadesOut ? 1 - (float)i / jolts : 1;
            places[i] = strength * new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * force;
        }

        return share =>
        {
            var at = Math.Clamp(share, 0, 1) * jolts;
            var i = Math.Min((int)at, jolts - 1);
            var place = Vector2.Lerp(places[i], places[i + 1], Ease.InOutSine.At(at - i));
            return new(place, 0, 0);
        };
    }
}
