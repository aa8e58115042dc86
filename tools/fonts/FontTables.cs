using System.Text;
using static BigEndian;

/// <summary>The tables of a font file, by their tags of four letters.</summary>
sealed class FontTables : SortedDictionary<string, byte[]>
{
    const uint TrueType = 0x00010000;

    /// <summary>The bytes before the list of tables, and those of each entry: its name, check sum, start and length.</summary>
    const int HeaderSize = 12, EntrySize = 16;

    FontTables() : base(StringComparer.Ordinal) { }

    public static FontTables Read(byte[] font)
    {
        var tables = new FontTables();
        var count = Read16(font, 4);
        for (var i = 0; i < count; i++)
        {
            var entry = font.AsSpan(HeaderSize + i * EntrySize, EntrySize);
            tables[Encoding.ASCII.GetString(entry[..4])] = font.AsSpan((int)Read32(entry, 8), (int)Read32(entry, 12)).ToArray();
        }
        return tables;
    }

    public byte[] Write()
    {
        var file = new BigEndian();
        file.Write32(TrueType);
        file.Write16(Count);
        // Three numbers for readers that find a table by binary search.
        var rounds = (int)Math.Log2(Count);
        file.Write16(EntrySize << rounds);
        file.Write16(rounds);
        file.Write16(EntrySize * (Count - (1 << rounds)));
        var start = HeaderSize + Count * EntrySize;
        foreach (var (name, table) in this)
        {
            file.Write(Encoding.ASCII.GetBytes(name));
            file.Write32(SumOf(table));
            file.Write32((uint)start);
            file.Write32((uint)table.Length);
            start += (table.Length + 3) & ~3;
        }
        foreach (var table in Values)
        {
            file.Write(table);
            file.FillUp();
        }
        return file.ToArray();
    }

    static uint SumOf(byte[] table)
    {
        var sum = 0u;
        for (var i = 0; i < table.Length; i++)
            sum += (uint)table[i] << (24 - i % 4 * 8);
        return sum;
    }
}
