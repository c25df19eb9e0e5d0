using System.Globalization;

namespace Tovlin.Progression.Challenges;

/// <summary>What a challenge asks for, as the table has it. The table gives the name of the class.</summary>
public interface IChallengeTargetPrototype
{
    void Setup(object? value);

    protected static double? NumberIn(object? value) =>
        double.TryParse(
            Convert.ToString(value, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var number) ? number : null;
}

/// <summary>Asks for a job that is this many levels above the present one.</summary>
public sealed class ChallengeWorkTargetPrototype : IChallengeTargetPrototype
{
    public int LevelDistance;

    public void Setup(object? value) => LevelDistance = (int)Math.Round(IChallengeTargetPrototype.NumberIn(value) ?? 2);
}

public sealed class ChallengeMoneyTargetPrototype : IChallengeTargetPrototype
{
    public double Money;

    public void Setup(object? value)
    {
        var money = IChallengeTargetPrototype.NumberIn(value);
        if (money is null)
            Log.Warn($"\"{value}\" is no amount of money for a challenge");
        Money = money ?? 3000;
    }
}

public sealed class ChallengeSalaryMoneyTargetPrototype : IChallengeTargetPrototype
{
    public double SalaryMultiplier;

    public void Setup(object? value) => SalaryMultiplier = IChallengeTargetPrototype.NumberIn(value) ?? 5;
}
