namespace Backend;

/// <summary>A message on the board of a personal space.</summary>
sealed class Note
{
    public int id, time;
    public uint writer;
    public string text = "";

    /// <summary>The note that it answers, on the same board, and that one's writer; 0 for none.</summary>
    public int answers;
    public uint answered;

    /// <summary>Of invented people only the number is kept.</summary>
    public int likes;
    public List<uint> likers = [];
}

/// <summary>Where a note stands: its number, and whose board it is.</summary>
sealed class NotePlace
{
    public uint board;
    public int note;
}
