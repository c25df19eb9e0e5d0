/*
 * Compares a measured figure with its limit at creation, limits included, so 50 passes "at most
 * 50".
 */
namespace Tovlin.Game.Tests.Balance;

/// <summary>A measured figure, with the limit that it must keep.</summary>
internal sealed record Verdict(string What, double Measured, string Limit, bool Holds)
{
    public static Verdict AtMost(string what, double measured, double most) => new(what, measured, $"at most {most:0}", measured <= most);

    public static Verdict AtLeast(string what, double measured, double least) =>
        new(what, measured, $"at least {least:0}", measured >= least);

    public static Verdict Within(string what, double measured, double least, double most) =>
        new(what, measured, $"{least:0} to {most:0}", measured >= least && measured <= most);

    /// <summary>
    /// Rounding affects the text alone: 50.4 against a limit of 50 prints 50 yet is BROKEN.
    /// Infinity and NaN print as "never".
    /// </summary>
    public override string ToString() =>
        $"  {(Holds ? "holds " : "BROKEN")} {(double.IsFinite(Measured) ? $"{Measured:0}" : "never"),6}  {Limit,-13} {What}";
}
