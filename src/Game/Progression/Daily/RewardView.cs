using System.Globalization;

namespace Tovlin.Progression.Daily;

/// <summary>Shows the picture of a reward and its amount.</summary>
public sealed class RewardView : InnerView<IRewardInfo>
{
    public Image Icon = null!;
    public Label Value = null!;

    private TovlinSpriteService _spriteService = null!;

    public override void Construct(GameApi api, Context context) => _spriteService = context.Services.Sprites;

    public override void Fill(IRewardInfo data)
    {
        base.Fill(data);
        _spriteService.SetSprite(Icon, data).Forget("showing the picture of a reward");
        Value.Text = data.Value.ToReadableString();
    }

    /// <summary>Shows the reward with all digits of its amount.</summary>
    public void FillFullCurrency(IRewardInfo data)
    {
        Fill(data);
        Value.Text = data.Value.ToString("N0", CultureInfo.InvariantCulture);
    }
}
