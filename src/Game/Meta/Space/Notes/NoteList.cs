using GameMessages;

namespace Game;

/// <summary>The notes of a board in the order in which they are shown, each once: the pinned one, the hot ones, then the rest, newest first.</summary>
public sealed class NoteList
{
    readonly List<NoteInfo> m_Notes = [];

    public IReadOnlyList<NoteInfo> Notes => m_Notes;

    /// <summary>The next page begins after this note; 0 when there is none.</summary>
    public int LastMsgID { get; private set; }

    int FirstNormalIndex => m_Notes.TakeWhile(static note => note.top || note.hot).Count();

    public NoteList(NoteInfo[]? tops = null, NoteInfo[]? hots = null, NoteInfo[]? normals = null)
    {
        foreach (NoteInfo note in tops ?? []) FindOrAdd(note).top = true;
        foreach (NoteInfo note in hots ?? []) FindOrAdd(note).hot = true;
        AddPage(normals ?? []);
    }

    /// <summary>A note that comes again takes its new place, unless it is pinned or hot.</summary>
    public void AddPage(NoteInfo[] page)
    {
        foreach (NoteInfo note in page.OrderByDescending(static note => note.addTime))
        {
            m_Notes.RemoveAll(known => known.id == note.id && !known.top && !known.hot);
            FindOrAdd(note);
        }
        LastMsgID = m_Notes.LastOrDefault()?.id ?? 0;
    }

    /// <summary>Adds those that were written after all that are known.</summary>
    public void AddNewer(NoteInfo[] notes)
    {
        int newest = m_Notes.Select(static note => note.id).DefaultIfEmpty().Max();
        foreach (NoteInfo note in notes.Where(note => note.id > newest).OrderBy(static note => note.id)) AddNew(note);
    }

    public void AddNew(NoteInfo note) => m_Notes.Insert(FirstNormalIndex, note);
    public bool Delete(int id) => m_Notes.RemoveAll(note => note.id == id) > 0;

    public void SetTop(int id)
    {
        CancelTop();
        if (m_Notes.Find(note => note.id == id) is not { } pinned) return;
        m_Notes.Remove(pinned);
        m_Notes.Insert(0, pinned);
        pinned.top = true;
    }

    /// <summary>The pinned note goes back: among the hot ones by its likes, among the rest by its id.</summary>
    public void CancelTop()
    {
        if (m_Notes is not [{ top: true } note, ..]) return;
        m_Notes.RemoveAt(0);
        note.top = false;
        int first = FirstNormalIndex;
        int place = note.hot ? m_Notes.FindIndex(0, first, other => other.likeNum < note.likeNum) : m_Notes.FindIndex(first, other => other.id < note.id);
        m_Notes.Insert(place >= 0 ? place : note.hot ? first : m_Notes.Count, note);
    }

    NoteInfo FindOrAdd(NoteInfo note)
    {
        if (m_Notes.Find(known => known.id == note.id) is { } listed) return listed;
        m_Notes.Add(note);
        return note;
    }
}
