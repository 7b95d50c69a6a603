using System.Globalization;

namespace Vantor.Content;

/// <summary>One entry of a table. A cell that cannot be read as what is asked ends in an exception that names the place.</summary>
public sealed class TableRow
{
    readonly string file;
    readonly int line;
    readonly string[] columns, cells;

    internal TableRow(string file, int line, string[] columns, string[] cells)
    {
        (this.file, this.line) = (file, line);
        this.columns = columns;
        this.cells = cells;
        if (cells.Length > columns.Length) throw Fault(columns[^1], "there are more cells than columns");
    }

    public string First => cells[0];

    /// <summary>Empty where the line ends before this column.</summary>
    public string this[string column]
    {
        get
        {
            var place = Array.IndexOf(columns, column);
            if (place < 0) throw Fault(column, "there is no such column");
            return place < cells.Length ? cells[place] : "";
        }
    }

    public int Int(string column) => Number(column, this[column]);
    public int[] Ints(string column) => [.. Words(column).Select(word => Number(column, word))];

    public float Float(string column) =>
        float.TryParse(this[column], NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw Fault(column, $"\"{this[column]}\" is no number");

    /// <summary>One of the names of an enumeration.</summary>
    public T Name<T>(string column) where T : struct, Enum =>
        Enum.TryParse<T>(this[column], out var value)
            ? value
            : throw Fault(column, $"\"{this[column]}\" is none of {string.Join(", ", Enum.GetNames<T>())}");

    /// <summary>Pairs such as "armor=3 speed=1.5".</summary>
    public Dictionary<string, double> Pairs(string column) =>
        Words(column).Select(word => word.Split('=')).ToDictionary(pair => pair[0], pair => ValueOf(column, pair));

    double ValueOf(string column, string[] pair) =>
        pair.Length == 2 && double.TryParse(pair[1], NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw Fault(column, "a pair is a name, \"=\" and a number");

    internal ContentFault Fault(string column, string what) => new(file, line, $"{First}, {column}: {what}.");

    string[] Words(string column) => this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    int Number(string column, string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Fault(column, $"\"{text}\" is no whole number");
}
