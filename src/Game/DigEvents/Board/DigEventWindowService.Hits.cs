/*
 * Takes lives and rewards from a cell that was hit, then animates the result. ApplyHit changes the
 * cell and the event data at once and returns a Hit with the state right after it. OnDamage
 * animates that record and checks after each wait whether the view still shows the same place. A
 * find is credited when its icon reaches the counter, or at once if the cell is out of sight.
 */
using System.Numerics;

namespace Tovlin.DigEvents.Board;

/// <content>What a hit does to a cell, and how the player gets what was in it.</content>
public sealed partial class DigEventWindowService
{
    private const float SquashTime = 0.08f;
    private const float FlightTime = 0.8f;
    private const float ChestFadeTime = 0.8f;
    private const int CrackDelayMs = 60;
    private const int SprayLifeMs = 1600;

    /// <summary>
    /// Sprays that are still flying. DoMove slides them along with the rows, so a spray leaves this
    /// list before it is destroyed.
    /// </summary>
    private readonly List<DigEventFxView> _activeParticles = [];

    /// <summary>The position that a resource flies to: its counter, or the close button if it has no counter.</summary>
    public Vector3 To(int rewardType) => (CounterOf(rewardType)?.Icon.Placement ?? _view.CloseButton.Placement).Position;

    private static void DoDisableCell(DigEventCellView cell)
    {
        cell.Icon.Object.StopAnimations();
        cell.Icon.Placement.ScaleTo(0, SquashTime);
        SetRewardActive(cell, false);
    }

    private static T CopyOnto<T>(T template, DigEventCellView cell)
        where T : Component
    {
        var copy = template.World.Views.Copy(template, template.Object.Parent);
        copy.Object.SetActive(true);
        copy.Placement.AnchoredPosition = cell.AnchoredPosRelativeTo(copy.Placement);
        return copy;
    }

    private static void DropFx(DigEventDropFxView template, DigEventCellView cell)
    {
        var drop = CopyOnto(template, cell);
        drop.Fx(drop.Object.Destroy);
    }

    /// <summary>Applies a hit to the cell and to the player's data at once. The animation follows, and may outlast the board.</summary>
    private Hit ApplyHit(DigEventCellView cell, int cellRow, int cellCol)
    {
        var place = cell.Place!.Value;
        cell.Lives = Math.Max(0, cell.Lives - GetDamage(cell));
        if (cell.Lives < 1)
        {
            MarkDestroyed(cellRow, cellCol);
            _digEventDynamic.ChestHits.Remove(place);
        }
        else if (cell.Type == DigCodes.Chest)
        {
            // Stores the hits taken, not the lives left: 4 items with 3 lives left give 1.
            _digEventDynamic.ChestHits[place] = ContentsOf(cell).Count - cell.Lives;
        }

        return new(cell, place, cell.Type, cell.Lives, TakeFind(cell));
    }

    /// <summary>
    /// Must run after the lives are reduced, as a chest uses the new number as an index and so
    /// yields its items from last to first. With 3 items and 3 lives, the first hit leaves 2 lives
    /// and takes index 2; the third takes index 0. Other cells yield their reward once, guarded by
    /// HasReward.
    /// </summary>
    private Find? TakeFind(DigEventCellView cell)
    {
        var (type, amount) = (cell.Type, cell.Amount);
        if (cell.Type == DigCodes.Chest)
        {
            (type, amount) = ParseCode(ContentsOf(cell).ElementAtOrDefault(cell.Lives));
            Log.Info("type: {0}, amount: {1} Lives:{2}, idx:{3}".Format(type, amount, cell.Lives, cell.ChestIndex % _chestRewards.Count));
        }
        else if (!cell.HasReward)
        {
            return null;
        }

        cell.HasReward = false;
        // The promise keeps the find from being lost when the flight is cut short, and from being
        // credited twice.
        return new(type, amount, Promise(() => Hub.AddResource(type, amount)));
    }

    /// <summary>Shows a hit that was applied, and adds what the player found in the cell to his resources.</summary>
    private async Task OnDamage(Hit hit)
    {
        var icon = hit.Cell.Icon.Placement;
        if (hit.IsInSight)
        {
            hit.Cell.Icon.Object.StopAnimations();
            await icon.ScaleY(0.8f, SquashTime).Ended;
        }

        if (hit.IsInSight)
            await icon.ScaleX(1.1f, SquashTime).Ended;
        // The row may have been released during the waits. There is then no place for the flight
        // to start from, so the find is credited without one.
        if (!hit.IsInSight)
        {
            hit.Find?.Credit();
            UpdateCounters();
            return;
        }

        if (hit.Find is { } find)
            RewardFx(find, hit.Cell);
        // Hit.Lives is the number after this hit, Cell.Lives the present one. If a second strike
        // has meanwhile taken a cell from 1 to 0, the first hit shows no crack and leaves the
        // opening to the second.
        if (hit.Lives < 1)
            ShowOpened(hit.Cell);
        else if (hit.Cell.Lives > 0)
            ShowCracked(hit.Cell);
    }

    private void ShowCracked(DigEventCellView cell)
    {
        var isRock = cell.Type == DigCodes.HardRock;
        cell.Icon.Placement.ScaleTo(1, SquashTime);
        cell.Icon.Sprite = SpriteByType(isRock ? DigCodes.HardRockHit : DigCodes.ChestHit);
        DoDestroyFx(cell, cell.Type, isRock ? CrackDelayMs : 0).Forget("cracking a cell");
    }

    private void ShowOpened(DigEventCellView cell)
    {
        cell.Earth.IsVisible = false;
        // DoDestroyFx throws rock only for HardRock, so a cracked rock is passed as a whole one;
        // otherwise sand would fly.
        DoDestroyFx(cell, cell.Type == DigCodes.HardRockHit ? DigCodes.HardRock : cell.Type, 0).Forget("breaking a cell");
        switch (cell.Type)
        {
            case DigCodes.HardRock or DigCodes.Ground or DigCodes.HardRockHit:
                // A bomb or harpoon can open a cell that is still faded. UpdateAlphaByClickability
                // skips cells without lives, so the alpha is restored here.
                cell.Icon.Alpha = cell.RewardText.Alpha = 1;
                DoDisableCell(cell);
                break;
            case DigCodes.Chest:
                DropFx(_view.ChestDropFxTemplate, cell);
                cell.Icon.FadeTo(0, ChestFadeTime);
                cell.Icon.Placement.ScaleTo(0, ChestFadeTime).OnComplete(() => EnableCell(cell, false));
                break;
            case DigCodes.Pearl:
                DropFx(_view.PearlDropFxTemplate, cell);
                EnableCell(cell, false);
                break;
            default:
                EnableCell(cell, false);
                break;
        }
    }

    /// <summary>Lets sand or stones fly from the cell.</summary>
    private async Task DoDestroyFx(DigEventCellView cell, int cellType, int delay)
    {
        if (delay > 0)
            await Flow.Delay(delay);
        if (!cell.Exists())
            return;
        // Lives are read after the delay, so a rock that was opened meanwhile throws stones.
        var rock = cell.Lives != 0 ? _view.RewardFxRockWithGrass : _view.RewardFxRockStones;
        var spray = CopyOnto(cellType == DigCodes.HardRock ? rock : _view.RewardFxSand, cell);
        spray.PlayOneShot();
        _activeParticles.Add(spray);
        await DestroyFx(spray);
    }

    /// <summary>Removes the flying sand or stones when their animation is over.</summary>
    private async Task DestroyFx(DigEventFxView spray)
    {
        await Flow.Delay(SprayLifeMs);
        _activeParticles.Remove(spray);
        spray.Object.Destroy();
    }

    /// <summary>
    /// The horizontal and vertical moves last equally long but ease differently, so the icon flies
    /// in a curve. The credit waits for the vertical one.
    /// </summary>
    private void RewardFx(Find find, DigEventCellView cell)
    {
        var flier = CopyOnto(_view.ResourceFxTemplate, cell);
        flier.Icon.Sprite = SpriteByType(find.Type);
        flier.CountText.Text = find.Amount.ToReadableString();
        if (find.Type == DigCodes.Pearl)
        {
            flier.Placement.LocalScale = Vector3.One / 2;
            flier.Placement.ScaleTo(1, FlightTime / 2);
        }

        var target = To(find.Type);
        flier.Placement.MoveWorldX(target.X, FlightTime, Ease.InFlash);
        flier.Placement.MoveWorldY(target.Y, FlightTime, Ease.InBack).OnComplete(() =>
        {
            find.Credit();
            flier.Object.Destroy();
            UpdateCounter(find.Type, animated: true);
            _api.Audio.Play("DiveFind", 0.6f);
        });
    }

    /// <summary>A resource on the way from its cell to its counter. Credit adds it to the player's resources.</summary>
    private sealed record Find(int Type, int Amount, Action Credit);

    /// <summary>The state of a cell right after a hit.</summary>
    private sealed record Hit(DigEventCellView Cell, int Place, int Type, int Lives, Find? Find)
    {
        /// <summary>
        /// Rows go back to a pool, so the same view may later stand for another cell. The place
        /// noted at the hit tells them apart.
        /// </summary>
        public bool IsInSight => Cell.Exists() && Cell.Place == Place;
    }
}
