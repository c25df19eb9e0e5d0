/*
 * Extends WholeGame with the moves and readings that the digging event tests share. SwitchOn
 * starts the event, Dive opens the board, and Hit, Use and DigDown act on cells, finding them by
 * their present place on the canvas. Nothing is stored here: each member reads the running game
 * anew.
 */
using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.DigEvents;

/// <summary>What a player does at the board of the digging event. Rows and columns are those in sight.</summary>
internal static class Diving
{
    public const int Fish = 8;

    extension(WholeGame game)
    {
        public DigEventContainer.Dynamic Event => game.Context.DynamicData.DigEvent;

        public DigEventWindowService Board => game.Context.Services.DigEventWindow;

        public DigEventWindowView BoardView => game.World.Registry.FindAll<DigEventWindowView>().Single();

        public int Count(int resource) => game.Api.DigEvent.GetResource(resource);

        // The row counts from the top of the active rows, so the same numbers mean another cell
        // once the board has moved.
        public DigEventCellView Cell(int row, int col) => game.Board.ActiveRows().ElementAt(row)[col];

        public Vector2 Middle(int row, int col) => game.Cell(row, col).Placement.CanvasBounds().Center;

        /// <summary>Switches the digging event on, with the real level unless another one is given.</summary>
        public WholeGame SwitchOn(string? level = null, string chests = "5003;6001;7002")
        {
            game.Api.ChangeDaySpan(100_000);
            if (level is not null)
                game.Context.StaticData.DigEvent.DataList =
                    [new() { Level = level, ChestReward = chests, DepthRewards = "2:TicketReward:3" }];
            // Granted only after the level is in place, so that the event starts with the given
            // data.
            game.Api.Reward.Grant([new() { Type = nameof(DigEventOn), Value = "1" }]);
            game.World.Run(1, 0.1);
            return game;
        }

        public WholeGame Dive()
        {
            // Read before the press, because opening the event may change it. The intro window has
            // to be confirmed only the first time.
            var isFirst = !game.Event.WasIntro;
            game.Press("DigEventButton");
            if (isFirst)
                game.Press("DigEventIntroWindowView/OkButton");
            return game;
        }

        // A short rest returns while the hit is still playing out; tests use that to act in the
        // middle of it.
        public void Hit(int row, int col, double rest = 1.4)
        {
            game.World.TapAt(game.Middle(row, col));
            game.World.Run(rest, 0.08);
        }

        public void Use(string tool, int row, int col)
        {
            game.World.Tap($"DigEventWindowView/{tool}");
            game.Hit(row, col);
        }

        /// <summary>Hits the uppermost cell of a column that isn't dug away yet.</summary>
        public void DigDown(int col, double rest = 0.8) =>
            game.Hit(game.Board.ActiveRows().TakeWhile(row => row[col].Lives < 1).Count(), col, rest);

        public void Wait(double hours)
        {
            // Negative hours set the clock back. The 31 seconds afterwards let the game notice the
            // change, and short countdowns run out in them.
            game.Clock.UtcNow += TimeSpan.FromHours(hours);
            game.World.Run(31, 0.3);
        }
    }
}
