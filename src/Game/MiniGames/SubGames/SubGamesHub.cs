/*
 * Carries the hero's IQ between the save and the running game, and passes requests for short games
 * on to their window services. Init must run first, since it sets the fields that the other
 * methods use and subscribes to loading, death and saving. Games are started without waiting for
 * their end; only the exam has a follow-up here, in TakeExam.
 */
namespace Tovlin.MiniGames.SubGames;

/// <summary>Saves the hero's IQ, and starts short games that belong to no story.</summary>
public sealed class SubGamesHub : IHub, IService
{
    /// <summary>
    /// The IQ of a new life, and of a save that holds none.
    /// </summary>
    private const int FirstIq = 70;

    private Services _services = null!;
    private SubGamesContainer.Dynamic _dynamic = null!;

    public void Init(Context context)
    {
        _services = context.Services;
        _dynamic = context.DynamicData.SubGames;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoadAfterDeath;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    public void ExamEducation(List<int> ids) => TakeExam(ids).Forget("taking an exam");

    public void Fight() => _services.SubGameFightWindow.Show("", "action_event_33", null).Forget("fighting");

    public void Slider() => _services.SubGameSliderWindow._Show();

    public void Slider2() => _services.SubGameSlider2Window._Show();

    public void Slider3() => _services.SubGameSlider3Window._Show();

    public void Flapper() => _services.SubGameFlapperWindow._Show();

    /// <summary>Starts the game in which the player sells a car. Unused.</summary>
    public Task SellCar(EnvironmentDynamic car) => _services.SubGameSellCarWindow.Show(new SubGameSellCarWindowView.Data(car));

    public void _Exam() => ExamEducation([4, 5, 6]);

    public void _Fight() => Fight();

    public void _Slider() => Slider();

    public void _Slider2() => Slider2();

    public void _Slider3() => Slider3();

    public void _Flapper() => Flapper();

    public void _SellCar() => _services.SubGameSellCarWindow._Test();

    private async Task TakeExam(List<int> ids)
    {
        // Education hears only of a passed exam; a failed one, or one that couldn't start, ends
        // here without effect.
        if ((await _services.SubGamesEducationWindow.Exam(ids)).Success)
            _services.Education.PassExam();
    }

    /// <summary>
    /// A saved 0 means that no IQ was stored, because answers can't push it below 50.
    /// </summary>
    private void OnLoad(PersistentData data) =>
        _dynamic.EducationCleverness = data.SubGames.EducationCleverness != 0 ? data.SubGames.EducationCleverness : FirstIq;

    private void OnLoadAfterDeath(PersistentData data) => _dynamic.EducationCleverness = FirstIq;

    private void OnSave(PersistentData data) => data.SubGames.EducationCleverness = _dynamic.EducationCleverness;
}
