/*
 * Collects the monthly changes of money, health and joy, and shows them in three columns of gains
 * and losses. When the window opens, OnBeforeAppear stores the view, calls GetData and passes the
 * three parts to FillColumn. AddLine and AddTime write the single lines, and FormatMainExpenses
 * turns each amount into rich text with a sign and an icon. After that, ShowAsyncInner lets the
 * hero introduce himself in a bubble.
 */
using System.Text;

namespace Tovlin.Relations.Windows;

/// <summary>The window about the hero: his name and age, and what changes his money, health and joy every month.</summary>
public sealed class PlayerScreenService(Context context, GameApi api, UiService ui) : BaseScreenService(context, api, ui)
{
    /// <summary>
    /// The order here is the order of the lines within each column.
    /// </summary>
    private static readonly PropertyType[] _types =
    [
        PropertyType.Work, PropertyType.Clothes, PropertyType.Education, PropertyType.Food, PropertyType.Home, PropertyType.Relations,
        PropertyType.Transport,
    ];

    private readonly DynamicData _dynamicData = context.DynamicData;

    private PlayerWindowView _view = null!;

    public override ViewType ViewType => TovlinViewType.PlayerWindowView;

    public void Show(ViewData data) => ShowAsyncInner(data).Forget("opening the hero's card");

    public override async Task ShowAsyncInner(ViewData viewData, bool fromNothing = true)
    {
        // The bubble has to wait for this call, because _view is set only in OnBeforeAppear.
        await base.ShowAsyncInner(viewData);
        var player = _dynamicData.PlayerInfo;
        var text = $"{player.Name}\n{Text("counting_format_3", player.Age)}\n"
            + $"{Text("label_format_status_life", PlayerUtils.GetYears(player.LifeTimeLeft))}\n";
        _view.OrNull()?.CharacterBannerWithBubble.ShowAppearAnimationAsync(text).Forget("the hero introduces himself");
    }

    /// <summary>
    /// Needs _view to be set, because AddTime always writes coloured lines and their colours come
    /// from the view.
    /// </summary>
    public ExpenseData GetData()
    {
        var data = new ExpenseData();
        foreach (var type in _types)
        {
            var (amount, icon) = (Api.GetExpensive(type), GetIconFromProperty(type));
            // Only the total of money is summed here. AddTime sets those of health and joy.
            data.Money.Total += amount;
            AddLine(data.Money, amount, icon);
            AddLine(data.Health, _dynamicData.Health.AdditionalBonus.GetValueOrDefault(type), icon);
            AddLine(data.Joy, _dynamicData.Joy.AdditionalBonus.GetValueOrDefault(type), icon);
        }

        AddTime(data.Health, _dynamicData.Health);
        AddTime(data.Joy, _dynamicData.Joy);
        return data;
    }

    public void FillColumn(ExpensiveColumn column, ExpenseInfo info, string icon) =>
        column.Fill(FormatMainExpenses(info.Total, icon, colored: false), info.Total >= 0, info.Income, info.Expense);

    /// <summary>Zero gets a minus, like a loss.</summary>
    public string FormatMainExpenses(float value, string iconId, bool colored)
    {
        // Rounding comes before the choice of the sign, so the sign fits the number shown: 0.06
        // becomes 0.1 and gets a plus, while 0.04 becomes 0 and gets a minus.
        var rounded = Math.Round((double)value, 1);
        var (sign, amount) = (rounded > 0 ? "+" : "-", CurrencyUtils.Display(Math.Abs(rounded)));
        var icon = $"<sprite name=\"{iconId}\">";
        if (!colored)
            return sign + icon + amount;
        // The tag below adds its own #, so the one from ToHex is removed. Only the first six
        // digits are kept, and a shorter text would throw.
        var hex = (rounded > 0 ? _view.PositiveTextColor : _view.NegativeTextColor).ToHex().TrimStart('#')[..6];
        return $"<#{hex}>{sign}</color> {icon} <#{hex}>{amount}</color> ";
    }

    /// <summary>
    /// Clothes are the one type whose icon differs from its enum name. A type outside _types gets
    /// an empty key.
    /// </summary>
    public string GetIconFromProperty(PropertyType type) => type == PropertyType.Clothes ? "Cloth" : _types.Contains(type) ? $"{type}" : "";

    protected override Task OnBeforeAppear(TypedView view, ViewData viewData)
    {
        _view = (PlayerWindowView)view;
        var data = GetData();
        FillColumn(_view.Money, data.Money, "Money");
        FillColumn(_view.Health, data.Health, "Health");
        FillColumn(_view.Joy, data.Joy, "Joy");
        _view.CharacterBannerWithBubble.Construct(Api, Context);
        _view.CharacterBannerWithBubble.Fill();
        _view.Close.ReBind(Hide);
        return Task.CompletedTask;
    }

    private void AddLine(ExpenseInfo info, float value, string icon)
    {
        // A property that changes nothing gets no line at all.
        if (value != 0)
            (value > 0 ? info.Income : info.Expense).AppendLine(FormatMainExpenses(value, icon, colored: true));
    }

    /// <summary>Adds the change that every month brings by itself. It is always listed among the losses, even if it is a gain.</summary>
    private void AddTime(ExpenseInfo info, VitalDynamic vital)
    {
        info.Expense.AppendLine(FormatMainExpenses(vital.Rate, "clock", colored: true));
        // The total is taken from the vital itself and isn't the sum of the lines listed above it.
        info.Total = vital.Expenses.Value;
    }

    public sealed class ExpenseData
    {
        public ExpenseInfo Money = new();
        public ExpenseInfo Joy = new();
        public ExpenseInfo Health = new();
    }

    public sealed class ExpenseInfo
    {
        public float Total;
        public StringBuilder Income = new();
        public StringBuilder Expense = new();
    }

    public sealed class PlayerScreenViewData : ViewData;
}
