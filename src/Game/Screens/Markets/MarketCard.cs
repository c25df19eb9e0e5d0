namespace Tovlin.Screens.Markets;

/// <summary>The state of a card, which decides how it looks.</summary>
public enum CardLook
{
    /// <summary>The player can get it.</summary>
    Open,

    /// <summary>The hero has it now.</summary>
    Current,

    /// <summary>The hero has had it, or doesn't need it.</summary>
    Done,

    /// <summary>Something else must come first.</summary>
    Locked,
}

/// <summary>The look that all cards of markets share.</summary>
public sealed class MarketCard : Component
{
    private const float LockedPictureAlpha = 0.4f;

    public Panel Well = null!;

    /// <summary>Holds the picture of the thing.</summary>
    public Group? Picture;
    public Label Title = null!;
    public Label RewardPerMonth = null!;
    public Label? Info;

    /// <summary>The text style of the sum. Income stands out, costs don't.</summary>
    public string SumStyle { get; set; } = "sum-money";

    /// <summary>The state that the card shows. Null before the card is first filled.</summary>
    public CardLook? Look
    {
        get;
        set
        {
            if (field == value || value is null)
                return;
            field = value;
            Dress(value.Value);
        }
    }

    /// <summary>Sets what a tap on the card does. Without an action, the card ignores taps.</summary>
    public void BindTap(Action? action)
    {
        var button = Get<UIButton>()!;
        button.ReBind(action);
        button.Enabled = button.Button.Enabled = action is not null;
    }

    private void Dress(CardLook look)
    {
        var theme = World.Views.Theme;
        var isLocked = look == CardLook.Locked;
        Get<Panel>()!.Look = look switch
        {
            CardLook.Current => theme.Panels["card-current"],
            CardLook.Done => theme.Panels["card-done"],
            CardLook.Locked => theme.Panels["card-locked"],
            _ => Get<CardCell>()?.CommonBg ?? theme.Panels["card"],
        };
        Well.Look = theme.Panels[look switch
        {
            CardLook.Current => "well-current",
            CardLook.Locked => "well-locked",
            _ => "well",
        }];
        Title.Style = theme.Texts[isLocked ? "locked-title" : "card-title"];
        RewardPerMonth.Style = theme.Texts[isLocked ? "locked-sum" : SumStyle];
        if (Picture is { } picture)
            picture.Alpha = isLocked ? LockedPictureAlpha : 1;
        if (Info is { } info)
            info.Style = theme.Texts[isLocked ? "locked-note" : "card-note"];
    }
}
