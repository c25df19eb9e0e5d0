/*
 * Fills a dialog that compares the income of a business before and after a star and tells what
 * that star, or the one after it, unlocks. Show stores the business and its former star count, and
 * DoFill derives the star to present from them. The texts and pictures then depend on how that
 * star relates to the thresholds in the general settings.
 */
namespace Tovlin.Features.Businesses;

/// <summary>Shows what a star of a business brings: more income, and sometimes a manager or the next business.</summary>
public sealed class BusinessInfoDialogService(Context context, GameApi api, UiService ui)
    : BaseDialogService<BusinessInfoDialogView>(context, api, ui)
{
    private BusinessEntity _business = null!;
    private int _stars;

    public override ViewType ViewType => TovlinViewType.BusinessInfoDialogView;

    private GeneralSettingContainer.Static Settings => _context.StaticData.GeneralSettings;

    /// <summary>Null for the last business of a category: the next category opens when the player buys a car.</summary>
    private BusinessPrototype? NextBusiness => _context.StaticData.Business.Prototypes.List.Find(
        other => other.Category == _business.Prototype.Category && other.Level == _business.Prototype.Level + 1);

    /// <param name="business">The business that gains the star.</param>
    /// <param name="stars">How many stars the business has before that.</param>
    public void Show(BusinessEntity business, int stars)
    {
        // A call while the dialog is open is dropped, so the stored business and stars keep
        // matching what is on screen.
        if (IsViewActive)
            return;
        (_business, _stars) = (business, stars);
        ShowImpl();
    }

    protected override Task DoFill(BusinessInfoDialogView view)
    {
        // At the maximum there is no star to add: next equals the old count, and only the single
        // income without arrow or percentage remains.
        var hasNext = _stars < Settings.BusinessMaxStars;
        var next = hasNext ? _stars + 1 : _stars;
        view.Title.Text = Text(_business.Prototype.Name);
        DoSprite(view.Image, _business.Prototype.Key);
        view.BonusInfo.Text = BonusOf(next);
        view.BonusInfo.Object.SetActive(view.BonusInfo.Text.Length > 0);
        view.Income.Text = IncomeText(_stars);
        view.Income.Object.SetActive(hasNext);
        view.IncomeArrow.SetActive(hasNext);
        view.NextIncome.Text = IncomeText(next);
        // An income that goes from 200 to 250 gives (250 / 200 - 1) * 100, shown as +25%.
        view.Raise.Text = hasNext ? $"+{(IncomeAt(next) / IncomeAt(_stars) - 1) * 100:0}%" : "";
        ShowPromise(view, next);
        view.ShowStars(next);
        view.Feast.SetActive(next == Settings.BusinessMaxStars);
        view.OkButton.ReBind(Hide);
        return Task.CompletedTask;
    }

    private string BonusOf(int star)
    {
        // The manager wins if both thresholds are the same star; ShowPromise then still shows the
        // opened business.
        if (star == Settings.BusinessStarsToManagerAutomate)
            return "+" + Text("ui.business.star_info.automate");
        return star == Settings.BusinessStarsToOpenNext && NextBusiness is not null ? "+" + Text("ui.business.star_info.open") : "";
    }

    /// <summary>
    /// The order of the cases matters. A business opened by this very star comes first, even if the
    /// entity doesn't have the star yet. For any other star still to be gained, the second case
    /// hides the promise. After that the following star is announced: with a threshold of 5, star 4
    /// promises the next business.
    /// </summary>
    private void ShowPromise(BusinessInfoDialogView view, int star)
    {
        var opened = NextBusiness;
        var (picture, words) = star switch
        {
            _ when star == Settings.BusinessStarsToOpenNext && opened is not null => (opened.Key, Text(opened.Name)),
            _ when star > _business.Stars => ("", ""),
            _ when star + 1 == Settings.BusinessStarsToOpenNext && opened is not null => (opened.Key, NextStar(opened.Name)),
            _ when star + 1 == Settings.BusinessStarsToManagerAutomate =>
                (_context.Services.Business.GetStandartManager().Key, NextStar("ui.business.star_info.automate")),
            _ => ("", ""),
        };
        view.Promise.SetActive(words.Length > 0);
        view.PromiseWords.Text = words;
        if (words.Length > 0)
            DoSprite(view.PromisePicture, picture);
    }

    /// <summary>
    /// Takes a translation key, not finished text, and puts its translation into the sentence about
    /// the next star.
    /// </summary>
    private static string NextStar(string key) => Text("ui.business.star_info.next", Text(key));

    private float IncomeAt(int stars) => _context.Services.Business.TotalIncome(_business, stars);

    private string IncomeText(int stars) => $"{_api.UiTools.MoneyText(IncomeAt(stars))} {Text("label_text_per_month")}";
}
