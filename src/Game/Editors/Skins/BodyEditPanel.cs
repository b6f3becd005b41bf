/*
 * Edits the caller's BodyParam in place and redraws the tiles and number fields from it. SetInfo
 * hands over the body and a callback; after that, edits here and in the detail panels go through
 * Change, which applies the edit, redraws and then calls back. Drawing also mends the body: it
 * drops pictures that the atlas lacks and clamps the measures. So the callback sees values already
 * within range.
 */
using Game;

namespace SnakeEditor;

/// <summary>One body: its atlas, its pattern, its two ends and its measures. The details open as panels over it.</summary>
public class BodyEditPanel : Component
{
    public enum BodyType { Neck, Body, Hem }

    public RawImage m_Img;
    public SceneObject m_Nodes, m_NeckParts, m_HemParts;
    public EditorTile m_Tile;
    public NumberField m_Scale, m_Padding, m_CountOffset, m_NeckCountInput, m_HemCountInput;
    public SkinAtlasEditPage m_SkinAtlasEditPage;
    public SkinNodeEditPanel m_SkinNodeEditPanel;
    public BodyPartEditPanel m_BodyPartEditPanel;
    public TailEditPanel m_TailEditPanel;

    Action? OnDataChanged;

    public BodyParam BodyParam { get; private set; } = new();

    /// <summary>The first, where the body's own is gone.</summary>
    public int currentAtlas => SkinSource.Inst.GetSkinFolder(BodyParam.atlasId) == null ? 0 : BodyParam.atlasId;
    public SkinkResourceFloder Atlas => SkinSource.Inst.AllAtlasList[currentAtlas];

    public void SetInfo(BodyParam body, Action onDataChanged)
    {
        (BodyParam, OnDataChanged) = (body, onDataChanged);
        // An open panel still holds entries of the body shown before, and would go on editing
        // those.
        foreach (BodyDetailPanel panel in Owner.GetAllBelow<BodyDetailPanel>()) panel.Owner.SetActive(false);
        Draw();
    }

    /// <summary>
    /// Calls may nest: a panel removes a picture inside its own Change, so drawing and callback
    /// then run twice. The body must therefore be fit to draw at the end of the inner call too.
    /// </summary>
    public void Change(Action change)
    {
        change();
        Draw();
        OnDataChanged?.Invoke();
    }

    /// <summary>An index below 0 means a new entry.</summary>
    public void SkinPartEdit(BodyType type, int index)
    {
        if (type == BodyType.Body) m_SkinNodeEditPanel.EditSkinNode(this, index);
        else m_BodyPartEditPanel.EditBodyNode(this, PartOf(type), index);
    }

    public void OnMaterialClick() => m_SkinAtlasEditPage.ChooseAtlas(this);
    public void OnTailButtonClick() => m_TailEditPanel.Open(this);

    /// <summary>Takes a picture out of the atlas. The body's later pictures move up with theirs, and what had this one gets the first.</summary>
    public void RemoveImportedTexture(int index) => Change(() =>
    {
        SkinSource.Inst.RemoveTempTexture(currentAtlas, index);
        // Renumbering comes before the redraw. With 6 pictures and number 2 removed, an entry with
        // 5 would lie past the end and be dropped; here it becomes 4.
        foreach (SkinNodeParam node in BodyParam.skinNodes) node.index = Renumbered(node.index, index);
        foreach (BodyPart part in (BodyPart[])[BodyParam.neck, BodyParam.hem])
            part.IdCountList = part.IdCountList.ConvertAll(entry => entry with { X = Renumbered((int)entry.X, index) });
        TailPart tail = BodyParam.tail;
        // Renumbered alone would turn the removed picture into 0 and put the first picture on the
        // tail.
        tail.tailIndex = tail.tailIndex == index ? TailPart.None : Renumbered(tail.tailIndex, index);
    });

    /// <summary>A place in a list after another one was taken out.</summary>
    public static int Renumbered(int index, int removed) => index == removed ? 0 : index > removed ? index - 1 : index;

    /// <summary>
    /// Gives the hem for Body as well, so SkinPartEdit handles Body before it asks.
    /// </summary>
    BodyPart PartOf(BodyType type) => type == BodyType.Neck ? BodyParam.neck : BodyParam.hem;

    void Draw()
    {
        BodyParam body = BodyParam;
        // Comes first, because Entry indexes the atlas's pictures directly and a missing one would
        // throw.
        KeepWithinAtlas(body);
        m_Img.Texture = Atlas.AtlasTexture;
        // The first entry gets no remove action, so the pattern can't be emptied by hand.
        EditorTile.Fill(m_Nodes, m_Tile, body.skinNodes.Select((node, i) =>
            Entry(BodyType.Body, i, node.index, node.count, i == 0 ? null : () => body.skinNodes.RemoveAt(i))), () => SkinPartEdit(BodyType.Body, -1));
        DrawPart(BodyType.Neck, m_NeckParts, m_NeckCountInput);
        DrawPart(BodyType.Hem, m_HemParts, m_HemCountInput);
        // The handler stores the raw number; the redraw in the same Change clamps it, so a typed 5
        // ends as 3.
        m_Scale.Show(body.scale = Math.Clamp(body.scale, .1f, 3), value => Change(() => body.scale = value));
        m_Padding.Show(body.densityInterval = Math.Clamp(body.densityInterval, .1f, 2), value => Change(() => body.densityInterval = value));
        m_CountOffset.Show(body.pointCountOffset = Math.Clamp(body.pointCountOffset, -10, 10), value => Change(() => body.pointCountOffset = (int)value));
    }

    void DrawPart(BodyType type, SceneObject list, NumberField count)
    {
        BodyPart part = PartOf(type);
        EditorTile.Fill(list, m_Tile, part.IdCountList.Select((entry, i) => Entry(type, i, (int)entry.X, (int)entry.Y, () => part.IdCountList.RemoveAt(i))),
            () => SkinPartEdit(type, -1));
        count.Show(part.Covers, value => Change(() => part.count = Math.Max((int)value, 0)));
    }

    EditorTile.Entry Entry(BodyType type, int index, int picture, int count, Action? remove) =>
        new(() => SkinPartEdit(type, index), Atlas.Textures[picture], $"×{count}", OnRemove: remove == null ? null : () => Change(remove));

    /// <summary>After a change to an atlas with fewer pictures.</summary>
    void KeepWithinAtlas(BodyParam body)
    {
        body.atlasId = currentAtlas;
        body.skinNodes.RemoveAll(node => Lacks(node.index));
        if (body.skinNodes.Count == 0) body.skinNodes.Add(new SkinNodeParam { count = 1 });
        // One missing picture resets the whole neck or hem, while the pattern loses only the
        // entries concerned.
        if (body.neck.Pictures.Any(Lacks)) body.neck = new();
        if (body.hem.Pictures.Any(Lacks)) body.hem = new();
        if (Lacks(body.tail.tailIndex)) body.tail.tailIndex = TailPart.None;

        bool Lacks(int picture) => picture < 0 || picture >= Atlas.Textures.Count;
    }
}
