namespace Tovlin.App.Hubs;

/// <content>Texts with icons, and the colours of buttons.</content>
public sealed partial class UiToolsHub
{
    /// <summary>Amounts up to this are shown as 0.</summary>
    private const float LeastShownValue = 0.9f;

    public string MoneyText(double count) => MoneyRawText(count.ToReadableString());

    public string MoneyRawText(string money) => TextSpriteNames.Money.SpriteTag() + money;

    public string AdText(string key) => AdRawText(Text(key));

    public string AdRawText(string text) => "Ads".SpriteTag() + text;

    public string TicketText(string key) => $"{Text(key)}{"Ticket".SpriteTag()}1";

    public string IapPriceText(IapProductInfo info) => $"{info.Price} {info.CurrencyCode}";

    /// <summary>The text of a reward, and a line that explains it or is empty.</summary>
    public (string Text, string Description) RewardText(IRewardInfo info)
    {
        switch (info)
        {
            case LifeTimeRewardInfo time:
                return (Text(time.Name).Format((time.Value > 0 ? "+" : "") + time.ValueString), "");
            case RewardInfoWithDescription described:
                return (
                    described.ValueText, described.Description.IsValid() ? LocalizationUtils.LocalizedOrSame(described.Description) : "");
            default:
                var name = info.Name.IsValid() ? Text(info.Name) + " " : "";
                var amount = Math.Abs(info.Value);
                return (name + ((float)amount > LeastShownValue ? amount.ToReadableString() : "0"), "");
        }
    }

    // The colours of buttons: blue for actions, green for what the player has earned, amber for adverts, red for what can't be undone.
    public void ButtonDisabled(UIButton? button) => _uiTools.ButtonDisabled(button);

    public void ButtonDisabledNorm(UIButton? button) => _uiTools.ButtonDisabledNorm(button);

    /// <summary>Marks a button that uses what the player owns already.</summary>
    public void ButtonApply(UIButton? button) => _uiTools.ButtonGreen(button);

    public void ButtonBlueNorm(UIButton? button) => _uiTools.ButtonBlueNorm(button);

    public void ButtonGreen(UIButton? button) => _uiTools.ButtonGreen(button);

    public void ButtonGreenNorm(UIButton? button) => _uiTools.ButtonGreenNorm(button);

    /// <summary>Makes the button green, despite this method's name. <see cref="ButtonSellRed"/> makes it red.</summary>
    public void ButtonRed(UIButton? button) => _uiTools.ButtonGreen(button);

    /// <summary>Makes the button green, despite this method's name.</summary>
    public void ButtonRedNorm(UIButton? button) => _uiTools.ButtonGreen(button);

    public void ButtonBuy(UIButton? button) => _uiTools.ButtonBlue(button);

    /// <summary>
    /// Marks a button that costs real money in a list where most things cost coins, so that nobody presses it by mistake.
    /// </summary>
    public void ButtonBuyInStore(UIButton? button) => _uiTools.ButtonStore(button);

    /// <summary>Marks a button that shouldn't attract attention.</summary>
    public void ButtonQuiet(UIButton? button) => _uiTools.ButtonQuiet(button);

    public void ButtonAds(UIButton? button) => _uiTools.ButtonAmber(button);

    public void ButtonAds(UIButton? button, string text)
    {
        _uiTools.ButtonAmber(button);
        ButtonText(button, text);
    }

    public void ButtonAdsNorm(UIButton? button, string text)
    {
        _uiTools.ButtonAmberNorm(button);
        ButtonText(button, text);
    }

    public void ButtonSell(UIButton? button) => _uiTools.ButtonBlue(button);

    public void ButtonSellRed(UIButton? button) => _uiTools.ButtonRed(button);

    public void ButtonText(UIButton? button, string text) => _uiTools.ButtonText(button, text);

    /// <inheritdoc cref="UiToolsService.GetSprite"/>
    public PanelLook? GetSprite(string name) => _uiTools.GetSprite(name);

    public void DoSprite(Image? image, string key, float alpha = 1) => _uiTools.DoSprite(image, key, alpha);

    public void SetSprite(Image? image, string key, float alpha = 1) => _uiTools.SetSprite(image, key, alpha);

    public void SetSpriteImmediate(Image? image, string key, float alpha = 1) => _uiTools.SetSpriteImmediate(image, key, alpha);

    public void ReleaseSprite(Image? image) => _uiTools.ReleaseSprite(image);
}
