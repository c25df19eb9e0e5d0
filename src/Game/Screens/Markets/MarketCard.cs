namespace Tovlin.Screens.Markets;

/// <summary>What can be told from a card at a glance.</summary>
public enum CardLook
{
    /// <summary>To be had.</summary>
    Open,

    /// <summary>What the player has now.</summary>
    Current,

    /// <summary>Behind him.</summary>
    Done,

    /// <summary>Waits for something else.</summary>
    Locked,
}

/// <summary>The looks that all cards of markets share.</summary>
public sealed class MarketCard : Component
{
    public Panel Well = null!;
    public Label Title = null!;
    public Label RewardPerMonth = null!;
    public Label? Info;

    public CardLook Look
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Dress(value);
        }
    }

    private void Dress(CardLook look)
    {
        var theme = World.Views.Theme;
        var isLocked = look == CardLook.Locked;
        Get<Panel>()!.Look = theme.Panels[look switch
        {
            CardLook.Current => "card-current",
            CardLook.Done => "card-done",
            CardLook.Locked => "card-locked",
            _ => "card",
        }];
        Well.Look = theme.Panels[look switch
        {
            CardLook.Current => "well-current",
            CardLook.Locked => "well-locked",
            _ => "well",
        }];
        Title.Style = theme.Texts[isLocked ? "locked-title" : "card-title"];
        RewardPerMonth.Style = theme.Texts[isLocked ? "locked-sum" : "sum-money"];
        if (Info is { } info)
            info.Style = theme.Texts[isLocked ? "locked-body" : "body-soft"];
    }
}
