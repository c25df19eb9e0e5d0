namespace Tovlin.Ui;

public sealed class InputContainer
{
    public sealed class Dynamic
    {
        /// <summary>Whether the player's taps reach the game.</summary>
        public bool Enable;
    }
}
