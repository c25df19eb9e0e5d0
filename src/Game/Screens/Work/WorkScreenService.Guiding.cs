namespace Tovlin.Screens.Work;

/// <content>Members for tutorials and developers.</content>
public sealed partial class WorkScreenService
{
    private const float doScrollDuration = 0.8f;
    private const int targetIndex = 6;

    /// <summary>The row of the first job. Two offers and a separator come before it.</summary>
    private const int FirstWorkIndex = 3;

    [DeveloperEntry]
    public void DelayedHide(int delayMs) => Hide(delayMs);

    public bool IsFirstWork(WorkScreen.Entity row) => _dataList.IndexOf(row) == FirstWorkIndex;

    /// <summary>Whether the hero has worked long enough in his present job to take the next one.</summary>
    public bool EnogthXp() => !IsExperienceShort;

    /// <summary>Scrolls to a job with an animation. If the hero still needs months in his present job, it scrolls there instead.</summary>
    public void DoScrollTo(WorkPropertyPrototype work)
    {
        var target = Work.HasWork && IsExperienceShort ? Work.Current : work;
        if (_dataList.Count > 0)
            _view.Scroller.GlideTo(IndexOf(target), doScrollDuration, Ease.OutSine, 1, 1);
    }

    /// <summary>For developers: scrolls to the place that the fields of this service describe.</summary>
    public void _ScrollToIndex() => _view.OrNull()?.Scroller.JumpTo(targetIndex, scrollerOffset, cellOffset);

    public void _MonthFx() => ShowMonth().Forget("showing a month of work");

    /// <summary>Buys the car of a row without a visit to the garage. No button uses this.</summary>
    public void BuyGarage(WorkScreen.Entity row)
    {
        if (row.GarageData?.Prototype is not { } car || Services.Garage.IsBought(car))
            return;
        if (!Services.Garage.IsAvailable(car))
        {
            Tools.ShowWarning(WhyLocked(car)).Forget("telling why a car is locked");
        }
        else if (_api.IsEnoughMoney(car.Cost))
        {
            _api.Garage.Buy(car);
            ReFill();
        }
        else
        {
            Tools.GoToIapShopWithAlert();
        }
    }

    public void FillGarageBuyButton(GarageDymamic car, WorkGarageNodeView card) =>
        card.Alert.SetState(car.Prototype is { } row && Services.Garage.IsAvailable(row) && !Services.Garage.IsBought(row));
}
