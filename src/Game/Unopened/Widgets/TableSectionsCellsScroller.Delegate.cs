namespace Tovlin.Unopened.Widgets;

/// <content>The interface through which a table gets its data and views.</content>
public sealed partial class TableSectionsCellsScroller
{
    public interface ITableSectionsCellsScrollerDelegate
    {
        /// <summary>Creates a row as a child of the content.</summary>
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

    /// <summary>The position of a row: the index of its section, and its index within that.</summary>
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
