namespace Tovlin.Unopened.Widgets;

/// <content>What a table asks of the screen that owns it.</content>
public sealed partial class TableSectionsCellsScroller
{
    public interface ITableSectionsCellsScrollerDelegate
    {
        /// <summary>A new row, inside the content.</summary>
        IBaseCellView CreateCell(string identifier, Placement content);

        IBaseSectionView CreateSection(string identifier, Placement content);

        int NumberOfSections();

        int NumberOfRows(int section);

        string SectionIdentifier(int section);

        string RowIdentifier(IndexPath path);

        void FillSection(int section, IBaseSectionView view);

        void FillRow(IndexPath path, IBaseCellView view);

        float RowHeight(IndexPath path);

        float SectionHeight(int section);
    }

    /// <summary>A row by its section and its number in that.</summary>
    public record struct IndexPath(int Section, int Row) : IComparable<IndexPath>
    {
        public static bool operator <(IndexPath left, IndexPath right) => left.CompareTo(right) < 0;

        public static bool operator >(IndexPath left, IndexPath right) => left.CompareTo(right) > 0;

        public static bool operator <=(IndexPath left, IndexPath right) => left.CompareTo(right) <= 0;

        public static bool operator >=(IndexPath left, IndexPath right) => left.CompareTo(right) >= 0;

        public void Change(int section, int row) => (Section, Row) = (section, row);

        public readonly int CompareTo(IndexPath other) => (Section, Row).CompareTo((other.Section, other.Row));

        public override readonly string ToString() => $"{{{Section}}} - {{{Row}}}";
    }
}
