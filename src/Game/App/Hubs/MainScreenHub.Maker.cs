namespace Tovlin.App.Hubs;

/// <content>What the maker wants: adverts, the shop, and to know how the player likes the game. None of it is urgent.</content>
public sealed partial class MainScreenHub
{
    /// <summary>A minute and a half between two windows in which the maker wants something.</summary>
    private const int MakersPauseDays = 90;
    private const int SadDays = 60;

    /// <summary>A visit, a step in love or a new job is left to sink in before the maker asks how the game is.</summary>
    private const int DaysToSinkIn = 15;

    /// <summary>What comes into his home has a scene of its own.</summary>
    private const int DaysToLook = 7;

    /// <summary>By then he stays because he likes it, and not because he has just come.</summary>
    private const int MinutesToSettle = 10;

    /// <summary>Who has just bought something has time to look at it.</summary>
    private const double LookSeconds = 4;

    /// <summary>By then he has heard his last wish.</summary>
    private static readonly TimeSpan Farewell = TimeSpan.FromDays(3 * 365);

    private DateTime _lastLoss;
    private DateTime _endOfLife;
    private DateTime _makersLastWord;

    /// <summary>Offers and questions that nobody has asked for don't follow each other closely.</summary>
    public bool IsMakersTurn => (_dynamicData.Cycle.CurrentDate - _makersLastWord).Duration().TotalDays >= MakersPauseDays;

    /// <summary>Somebody waits at the door, or he hears what he has lost of his life: no moment for the shop or for questions.</summary>
    private bool IsTaken =>
        _dynamicData.StoryEvents.ShowQueue.Count > 0 || _dynamicData.MainScreen.View.OrNull() is { IsTellingOfEnd: true };

    /// <summary>He has looked at what came last, so that an advert or the shop takes nothing from it.</summary>
    private bool IsOpenToOffers => !IsTaken;

    /// <summary>Nobody wants to be asked how he likes it while he fights for his life, has just lost something or says farewell.</summary>
    private bool IsHappy =>
        !IsLow(_dynamicData.Health) && !IsLow(_dynamicData.Joy) && !_services.Income.IsRunningOut
        && (_dynamicData.Cycle.CurrentDate - _lastLoss).TotalDays > SadDays && _dynamicData.PlayerInfo.LifeTimeLeft >= Farewell
        && _services.Mood.Face == Emotion.Happy;

    /// <summary>He only looks on: nothing has just happened, nothing new is coming in, and no reward waits to be taken.</summary>
    private bool IsUndisturbed =>
        IsTouchOn && _api.Ui.IsMainScreen && !_api.Persona.HasGuest
        && !_dynamicData.Character.IsChangePropertyInProcess.Value && _dynamicData.Goal.Goal is not { IsReadyToClaim: true };

    private bool HasSettled => (GameClock.Now - _dynamicData.Lifecycle.GameStartDateTime).TotalMinutes >= MinutesToSettle;

    /// <summary>The maker has offered or asked something.</summary>
    public void OnMakersWord() => _makersLastWord = _dynamicData.Cycle.CurrentDate;

    /// <summary>Somebody has taken a thing of his, or he has lost everything.</summary>
    private bool IsLoss(PropertyChangeEventArgs change) =>
        change.Id.Length == 0 || _dynamicData.Character.Losses.Contains(change.Type);

    /// <summary>Months of his life are gone, for an answer or for his health.</summary>
    private void NoticeLostTime()
    {
        var end = _dynamicData.PlayerInfo.AgeDeathTime;
        if (end < _endOfLife)
            _lastLoss = _dynamicData.Cycle.CurrentDate;
        _endOfLife = end;
    }

    private bool IsTimeForAdvert() =>
        _dynamicData.Ad is { IsInterstitialsAllowed: true, AdsDisabled: false } && _api.Ad.IsTimeToShowInterstitial
            && _api.Ad.IsInterstitialReady;

    private async Task<Day> OfferOrAsk()
    {
        var isOffered = IsOpenToOffers
            && ((NextEventReady() && await _api.Offers.UiUpdate(important: false)) || await _services.CrossPromoApi.UiUpdate());
        return isOffered ? EndMakersWord() : await AskPlayer();
    }

    private Day EndMakersWord()
    {
        OnMakersWord();
        return Day.Shown;
    }

    /// <summary>What the maker would like to know.</summary>
    private async Task<Day> AskPlayer()
    {
        var isCalm = NextEventReady() && HasSettled && IsHappy && IsUndisturbed;
        if (isCalm && _dynamicData.RateUs.IsNeedRate)
        {
            _freeDays = 0;
            AskInPeace(_services.RateUsDialog.Show).Forget("asking for a rating");
            return Day.Skipped;
        }

        if (NextJokeReady())
        {
            _jokeDays = 0;
            return Day.Skipped;
        }

        if (!isCalm || !_services.Feedback.Check())
            return Day.Quiet;
        AskInPeace(() => _api.Executor.AddToQueue(_services.Feedback.ShowReview)).Forget("asking how he likes the game");
        return Day.Shown;
    }

    /// <summary>Who is on his way to something else is asked after the next quiet days.</summary>
    private async Task AskInPeace(Action ask)
    {
        var end = Time.Elapsed + LookSeconds;
        await Flow.Until(
            () => Time.Elapsed > end || !IsUndisturbed || World.Current.Input.WentDown(), _dynamicData.GameApi.Life);
        if (Time.Elapsed <= end || !IsUndisturbed)
            return;
        OnMakersWord();
        ask();
    }
}
