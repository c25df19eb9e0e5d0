/*
 * Works out what a result is worth and then carries it out. GetResult passes each reward of the
 * chosen result, with the success, to GenerateReward, which only calculates; ApplyReward later
 * changes the person, the hero's money or the main tag. The two share a rule about signs: a loss
 * of joy or affinity is negative already, while a loss of another trait is positive and is
 * subtracted when applied.
 */
using System.Globalization;

namespace Tovlin.Relations.Rules;

/// <content>What a result changes for the person and for the hero.</content>
public sealed partial class RelationActionResultManager
{
    /// <param name="success">The success of the action. With more of it, the person gains more joy and affinity, or loses less.</param>
    public RelationGeneratedReward GenerateReward(Relation relation, RelationActionResultReward reward, float success)
    {
        // Text that isn't a number, such as a tag, gives 0 here. AddMoney parses the text again
        // and throws instead.
        var value = float.TryParse(reward.Value, CultureInfo.InvariantCulture, out var number) ? number : 0;
        // With a success of 60, a joy gain of 0.1 becomes 6, and a joy loss of 0.2 becomes (60 -
        // 100) * 0.2 = -8. AddMoney grows with the logarithm of the person's money: 50 with a
        // person who has 99 is 50 * log10(100) = 100, and with no money it is 0.
        var (amount, shown) = reward.Type switch
        {
            ActionResultType.AddMoney =>
                (float.Parse(reward.Value, CultureInfo.InvariantCulture) * (float)Math.Log10(relation.Money + 1), null),
            ActionResultType.SpentMoney => (value, "-" + reward.Value),
            ActionResultType.AddRelationJoy or ActionResultType.AddRelationAffinity => Change(value * success, "+"),
            ActionResultType.RemoveRelationJoy or ActionResultType.RemoveRelationAffinity => Change((success - 100) * value, ""),
            ActionResultType.ReplaceMainTag => (0, Text(reward.Value)),
            _ => (value, (string?)null),
        };
        // StringValue keeps the written text, because ReplaceMainTag needs the tag itself; its
        // amount is 0.
        return new() { Type = reward.Type, FloatValue = amount, StringValue = reward.Value, VisualValue = shown };
    }

    public Task ApplyReward(Relation relation, RelationGeneratedReward reward)
    {
        // Checked before the switch, so that an unknown tag stops the reward before anything has
        // changed.
        if (!_config.TagCoefficients.ContainsKey(relation.MainTag))
            throw new KeyNotFoundException($"The tag {relation.MainTag} has no coefficient");
        var amount = reward.FloatValue;
        switch (reward.Type)
        {
            case ActionResultType.AddMoney:
                // Money stops at 0, so the logarithm in GenerateReward gets at least 1 after this.
                relation.Money = Math.Max(relation.Money - amount, 0);
                _context.Api.Reward.ApplyMoneyReward(amount, AccountingType.relation);
                break;
            case ActionResultType.SpentMoney:
                _context.Api.SpentMoney(amount, AccountingType.relation, notify: true);
                break;
            case ActionResultType.ReplaceMainTag:
                ReplaceMainTag(relation, reward.StringValue);
                break;
            default:
                ChangeTrait(relation, reward.Type, amount);
                break;
        }

        return Task.CompletedTask;
    }

    /// <summary>Changes the main tag through the hub, which also looks after a present wife when the hero marries.</summary>
    public void ReplaceMainTag(Relation relation, string tag) => _context.Api.Relation?.ReplaceTag(relation, tag);

    private static (float Amount, string? Shown) Change(float amount, string sign)
    {
        amount = Math.Clamp(amount, -Relation.MaxValue, Relation.MaxValue);
        return (amount, sign + amount.ToReadableString());
    }

    /// <summary>
    /// The cast drops the fraction of joy: 50 + 6.7 gives 56. Types without an arm, such as
    /// AddAdditionalTag, throw.
    /// </summary>
    private static void ChangeTrait(Relation relation, ActionResultType type, float amount) => _ = type switch
    {
        ActionResultType.AddRelationJoy or ActionResultType.RemoveRelationJoy => relation.Joy = (int)WithinScale(relation.Joy + amount),
        ActionResultType.AddRelationGenerosity => relation.Generosity = WithinScale(relation.Generosity + amount),
        ActionResultType.RemoveRelationGenerosity => relation.Generosity = WithinScale(relation.Generosity - amount),
        ActionResultType.AddRelationAffinity => relation.Affinity = WithinScale(relation.Affinity + amount),

        // This amount is negative already.
        ActionResultType.RemoveRelationAffinity => relation.Affinity = WithinScale(relation.Affinity - Math.Abs(amount)),
        ActionResultType.AddRelationCraziness => relation.Craziness = WithinScale(relation.Craziness + amount),
        ActionResultType.RemoveRelationCraziness => relation.Craziness = WithinScale(relation.Craziness - amount),
        ActionResultType.AddRelationLook => relation.Look = WithinScale(relation.Look + amount),
        ActionResultType.RemoveRelationLook => relation.Look = WithinScale(relation.Look - amount),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    private static float WithinScale(float value) => Math.Clamp(value, 0, Relation.MaxValue);
}
