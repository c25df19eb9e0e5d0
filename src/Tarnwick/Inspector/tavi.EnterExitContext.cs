namespace Tarnwick.Inspector;

public static partial class tavi
{
    /// <summary>
    /// Remembers which of a page's headers is entered. A header is known by its place among those that are drawn inside
    /// <c>using (context.StartContext())</c>.
    /// </summary>
    public sealed class EnterExitContext : ICfgCustom
    {
        private readonly PlayerPrefValue.Int? _playerPref;
        private readonly LogicWrappers.Request checkPlayerPrefs = new();
        private int _currentlyEntered = -1;
        private bool insideUsinglock;

        /// <param name="playerPrefId">With one, the entered page is still entered after the next start.</param>
        public EnterExitContext(string? playerPrefId = null)
        {
            if (string.IsNullOrEmpty(playerPrefId))
                return;
            _playerPref = new("tavi/EntExit/" + playerPrefId, -1);
            checkPlayerPrefs.CreateRequest();
        }

        public static EnterExitContext? CurrentIndexer => Own.CurrentIndexer;

        public StateToken IsAnyEntered => new(GetCurrentlyEnteredInternal() != -1);

        public int CurrentlyEntered
        {
            get
            {
                CheckUsingBlock(nameof(CurrentlyEntered));
                return GetCurrentlyEnteredInternal();
            }

            set
            {
                checkPlayerPrefs.TryUseRequest();
                _currentlyEntered = value;
                OnChanged();
            }
        }

        public StateToken IsCurrentEntered
        {
            get
            {
                CheckUsingBlock(nameof(IsCurrentEntered));
                return new(_currentIndex == CurrentlyEntered);
            }

            set => CurrentlyEntered = value ? _currentIndex : -1;
        }

        public bool CanSkipCurrent => IsAnyEntered && _currentlyEntered != _currentIndex;

        internal int _currentIndex { get; private set; } = -1;

        /// <summary>One of its headers is being drawn; another one inside it takes no place of its own.</summary>
        internal bool contextUsed { get; set; }

        public IDisposable StartContext()
        {
            var block = new Block(this, CurrentIndexer, _currentIndex, insideUsinglock, contextUsed);
            (Own.CurrentIndexer, _currentIndex, insideUsinglock, contextUsed) = (this, -1, true, false);
            return block;
        }

        public void Increment() => _currentIndex++;

        /// <summary>Like every reading of the entered page, it belongs inside the block.</summary>
        public CfgEncoder Encode() => new CfgEncoder().Add_IfNotNegative("i", CurrentlyEntered);

        public void DecodeInternal(CfgData data)
        {
            CurrentlyEntered = -1;
            data.ToDelegate(DecodeTag);
        }

        public void DecodeTag(string key, CfgData data)
        {
            if (key == "i")
                CurrentlyEntered = data.ToInt();
        }

        internal int GetCurrentlyEnteredInternal()
        {
            if (checkPlayerPrefs.TryUseRequest())
                _currentlyEntered = _playerPref!.GetValue();
            return _currentlyEntered;
        }

        internal void OnChanged() => _playerPref?.SetValue(_currentlyEntered);

        internal void CheckUsingBlock(string function)
        {
            if (!insideUsinglock)
                TwLog.ChillLogger.LogErrorOnce(
                    TwGeneral.F("Calling {0} outside of the Context Using() block", function), "CtxBlck" + function);
        }

        /// <summary>
        /// Keeps what was there before the block, since a page that shows itself starts its context inside its own block.
        /// </summary>
        private sealed class Block(EnterExitContext context, EnterExitContext? _previous, int index, bool wasInside, bool wasUsed)
            : IDisposable
        {
            public void Dispose()
            {
                Own.CurrentIndexer = _previous;
                if (context._currentlyEntered > context._currentIndex)
                {
                    Log.Warn("Entered is outside the range, exiting");
                    context.CurrentlyEntered = -1;
                }

                (context.insideUsinglock, context.contextUsed) = (wasInside, wasUsed);
                if (wasInside)
                    context._currentIndex = index;
            }
        }
    }

    internal sealed partial class State
    {
        public EnterExitContext? CurrentIndexer;
    }
}
