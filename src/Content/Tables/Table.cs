namespace Vantor.Content;

/// <summary>
/// A table of the game: a text file with a line of column names and a line for each entry, cells separated by "|". Lines that
/// begin with "#" are remarks.
/// </summary>
public sealed class Table
{
    const char Cell = '|';
    const string Number = "number";

    /// <summary>In the order of their numbers, which begin at 0 and have no gaps.</summary>
    public IReadOnlyList<TableRow> Rows { get; }

    Table(string name, IEnumerable<string> lines)
    {
        var entries = lines.Index().Where(line => line.Item.Length > 0 && line.Item[0] != '#');
        var cells = entries.Select(line => (Line: line.Index + 1, Cells: line.Item.Split(Cell, StringSplitOptions.TrimEntries))).ToList();
        var columns = cells[0].Cells;
        Rows = [.. cells.Skip(1).Select(row => new TableRow($"Tables/{name}.txt", row.Line, columns, row.Cells))];
        if (columns[0] != Number) return;
        for (var i = 0; i < Rows.Count; i++)
            if (Rows[i].Int(Number) != i) throw Rows[i].Fault(Number, $"the next number is {i}");
    }

    /// <exception cref="ContentFault">The table has a mistake.</exception>
    public static Table Read(string name)
    {
        using var file = typeof(Table).Assembly.GetManifestResourceStream($"tables/{name}.txt")
            ?? throw new ArgumentException($"There is no table \"{name}\".", nameof(name));
        return Parse(name, new StreamReader(file).ReadToEnd());
    }

    /// <summary>What each row of a table stands for.</summary>
    public static T[] Read<T>(string name, Func<TableRow, T> entry) => [.. Read(name).Rows.Select(entry)];

    internal static Table Parse(string name, string text) => new(name, text.ReplaceLineEndings("\n").Split('\n'));

    /// <summary>The row whose first cell is this.</summary>
    public TableRow this[string first] => Rows.First(row => row.First == first);
}
