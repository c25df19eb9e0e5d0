using System.Globalization;

namespace Tovlin.Relations.Rules;

/// <summary>
/// Decides how an action ends: lets the player choose and pay, works out the success from the person's traits, and picks the result.
/// </summary>
public sealed partial class RelationActionResultManager(Context context, RelationConfig config)
{
    private const float _failConditionResult = -1;

    /// <summary>The price in the formula for actions that cost nothing.</summary>
    private const int UsualPrice = 100;

    /// <summary>The most money that the player can give. If a quarter of his money is more, that is the limit.</summary>
    private const double MoneyGiftLimit = 25000;

    private readonly RelationConfig _config = config;
    private readonly Context _context = context;
    private readonly RelationContainer.Dynamic _dynamic = context.DynamicData.Relation;

    /// <summary>The result of the action by the rules. Null if the player has chosen nothing, or couldn't pay.</summary>
    public async Task<RelationActionResult?> GetResult(Context context, Relation relation, RelationAction action)
    {
        _ = context;
        var weights = ParseCoefficients(action.Coefficients);
        var isAllowed = action.ActionCondition is null || CheckActionCondition(relation, action, action.ActionCondition);
        if ((isAllowed ? await GetSuccess(relation, action, weights) : _failConditionResult) is not { } rolled)
            return null;
        var success = Math.Clamp(rolled, _failConditionResult, Relation.MaxValue);
        Log.Info($"Relation Action Result: {success}");

        var results = action.Results.OrderByDescending(result => result.Success).ToList();
        if ((results.Find(result => result.Success <= success) ?? results.LastOrDefault()) is not { } chosen)
            return null;
        chosen.ResultValue = success;
        chosen.GeneratedRewards = chosen.Rewards.ConvertAll(reward => GenerateReward(relation, reward, success));
        return chosen;
    }

    /// <summary>The result that replaces the usual one, if the configuration has one that is due; otherwise null.</summary>
    public ExtraAction? GetExtraAction(Context context, Relation relation, RelationAction action)
    {
        _ = context;
        return FirstDue(_config.ExtraActions, relation, action);
    }

    /// <summary>The result that follows the usual one, if the configuration has one that is due; otherwise null.</summary>
    public ExtraAction? GetPostAction(Context context, Relation relation, RelationAction action)
    {
        _ = context;
        return FirstDue(_config.PostActions, relation, action);
    }

    public bool CheckActionCondition(Relation relation, RelationAction action, ActionCondition? condition) => condition switch
    {
        RelationActionCountCondition count =>
            count.ActionType == action.Type && Holds(count, relation.Log.UseCount.GetValueOrDefault(action.Type)),
        RelationActionStatCondition stat => Holds(stat, relation),
        _ => false,
    };

    /// <summary>Reads the weights of an action. If the text is wrong, that is logged and all weights are 0.</summary>
    public RelationActionCoefficients ParseCoefficients(string text)
    {
        try
        {
            var k = Array.ConvertAll(text.Split(';'), part => float.Parse(part, CultureInfo.InvariantCulture));
            return k.Length >= 8
                ? new(k[0], k[1], k[2], k[3], k[4], k[5], k[6], k[7], k.Count(weight => weight > 0.01f))
                : throw new FormatException("Eight numbers are needed.");
        }
        catch (FormatException e)
        {
            Log.Exception(e, $"reading the weights \"{text}\"");
            return default;
        }
    }

    /// <summary>The success of the action. It is lower with a person who looks good, and 0 if all weights are 0.</summary>
    public float CalculateResult(Relation relation, RelationAction action, RelationActionCoefficients k, int interest, int price)
    {
        _ = action;
        var priceTerm = (price >= 1 ? (float)Math.Log10(price) : 0) * k.Price;
        var moneyTerm = (relation.Money > 0 ? (float)Math.Log10(relation.Money) : 0) * k.Money;
        var interestTerm = k.Interest * interest / 100;
        var traits = k.Status * _config.TagCoefficients[relation.MainTag] / 100
            + k.Generosity * relation.Generosity / 100
            + k.Joy * relation.Joy / 100
            + k.Affinity * relation.Affinity / 100
            - k.Look * relation.Look / 100
            + interestTerm;
        var whole = moneyTerm + (priceTerm + (interestTerm + k.Count));
        return whole == 0 ? 0 : (moneyTerm + (priceTerm + traits)) / whole * 100;
    }

    public int GetInterest(Relation relation, string key) => relation.Interests.Find(interest => interest.Key == key)?.Value ?? 0;

    /// <summary>One gift of each tier, chosen by chance.</summary>
    public List<Gift> GenerateGiftList(List<Gift> gifts) =>
        [.. gifts.GroupBy(gift => gift.Tier).Select(tier => TwGeneral.GetRandomByWeight([.. tier], gift => gift.Weight)!)];

    /// <summary>Lets the player choose a line, and returns its index; -1 if he chooses none.</summary>
    public Task<int> ShowOptionDialog(List<string> lines) =>
        _context.Services.ChooseOption.Show(new() { ListData = lines, HaveCloseButton = true });

    /// <summary>Does nothing. The scene of this name belongs to the relations window, where only developers start it.</summary>
    public Task PlayAskSex() => Task.CompletedTask;

    private static bool Holds(RelationActionCountCondition condition, int uses)
    {
        if (!condition.Repeatable)
            return uses >= condition.Count;
        return condition.Count == 0 ? uses == 0 : uses >= condition.Count && uses % condition.Count == 0;
    }

    private static bool Holds(RelationActionStatCondition condition, Relation relation)
    {
        (int Threshold, float Value)[] traits =
        [
            (condition.Generosity, relation.Generosity), (condition.Craziness, relation.Craziness),
            (condition.Affinity, relation.Affinity), (condition.Look, relation.Look), (condition.Joy, relation.Joy),
        ];
        var (threshold, value) = Array.Find(traits, trait => trait.Threshold >= 1);
        return threshold >= 1 && (condition.Bigger ? value > threshold : value < threshold);
    }

    private ExtraAction? FirstDue(List<ExtraAction> extras, Relation relation, RelationAction action) => extras.Find(extra =>
        !relation.Log.ExtraAndPostActionsCompleted.Contains(extra.Id)
        && (extra.RelationId.IsNullOrEmpty() || extra.RelationId == relation.Id)
        && CheckActionCondition(relation, action, extra.ActionCondition));

    private async Task<float?> GetSuccess(Relation relation, RelationAction action, RelationActionCoefficients weights)
    {
        switch (action.Type)
        {
            case ActionType.Gift:
                return Weigh(await Buy(_config.Gifts, isGift: true));
            case ActionType.AskBeFiancee:
                return Weigh(await Buy(_config.FianceePlaces));
            case ActionType.AskBeWife:
                return Weigh(await Buy(_config.WeddingTypes));
            case ActionType.GiveMoney:
                return await GiveMoney(relation, amount => Success($"{action.Type}", amount));
            case ActionType.SpendTime:
                _dynamic.SpentTimeTogetherCount++;
                break;
            case ActionType.AskMoney:
                _dynamic.AskMoneyCount++;
                break;
        }

        var success = Enum.IsDefined(action.Type) ? Success($"{action.Type}", UsualPrice) : 0;
        if (action.Type == ActionType.AskSex && success > 50)
            await PlayAskSex();
        return success;

        float Success(string interest, int price) => CalculateResult(relation, action, weights, GetInterest(relation, interest), price);

        float? Weigh(Gift? gift) => gift is null ? null : Success(gift.Text, gift.Cost);
    }

    private async Task<Gift?> Buy(List<Gift> all, bool isGift = false)
    {
        var offers = GenerateGiftList(all);
        var index = await ShowOptionDialog(offers.ConvertAll(offer => $"{Text(offer.Text)} <sprite name=Money>{offer.Cost}"));
        if (index < 0)
            return null;
        if (isGift)
            Log.Info($"{index}");
        if (!await PayOrWarn(offers[index].Cost))
            return null;
        if (isGift)
            _dynamic.GiveGiftCount++;
        return offers[index];
    }

    private async Task<float?> GiveMoney(Relation relation, Func<int, float> successOf)
    {
        var money = _context.DynamicData.Currency.Money.Value;
        var limit = money >= MoneyGiftLimit ? Math.Max(money / 4, MoneyGiftLimit) : money;
        var amount = await _context.Services.ChooseMoney.Show(
            new() { Min = 1, Max = Math.Clamp(limit, 1, int.MaxValue), Description = Text("ui.choose.title"), HideCloseButton = true });
        if (amount <= 0)
            return 0;
        if (!await PayOrWarn(amount))
            return null;
        var success = successOf((int)amount);
        relation.Money += (float)amount;
        return success;
    }

    private async Task<bool> PayOrWarn(double amount)
    {
        if (_context.Api.SpentMoney(amount, AccountingType.relation, notify: true))
            return true;
        await _context.Api.Ui.ShowConfirm("alert_title_warning", "not_enouth_money");
        return false;
    }
}
