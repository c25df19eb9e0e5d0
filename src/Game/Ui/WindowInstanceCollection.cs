/*
 * Declares an empty class that is only marked as pending.
 */
namespace Tovlin.Ui;

[Pending("the stack of open windows")]
public sealed class WindowInstanceCollection;
