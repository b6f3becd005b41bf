using Game;

namespace SnakeEditor;

/// <summary>A panel over the body's, with a list of pictures to choose from.</summary>
public abstract class BodyDetailPanel : Component
{
    public SceneObject m_Pictures;
    public EditorTile m_Tile;

    protected BodyEditPanel mEventHandler;

    /// <summary>The picture that is chosen, and what choosing another one does.</summary>
    int m_Chosen;
    Action<int>? m_Select;

    public void Open(BodyEditPanel body)
    {
        mEventHandler = body;
        Owner.SetActive(true);
        Draw();
        EditorTile.Reveal(m_Pictures, m_Chosen);
    }

    public virtual void OnCloseClick() => Owner.SetActive(false);

    /// <summary>Closes the panel and keeps what is seen.</summary>
    public virtual void OnSureClick() => Owner.SetActive(false);

    protected abstract void Draw();

    /// <summary>The body and its snake follow at once.</summary>
    protected void Change(Action change)
    {
        mEventHandler.Change(change);
        Draw();
    }

    /// <summary>The pictures of the body's atlas with the numbers that tables know them by; imported ones can be taken out again.</summary>
    protected void DrawPictures(int chosen, Action<int> select)
    {
        (m_Chosen, m_Select) = (chosen, select);
        SkinkResourceFloder atlas = mEventHandler.Atlas;
        EditorTile.Fill(m_Pictures, m_Tile, atlas.Textures.Select((picture, i) =>
            new EditorTile.Entry(() => Change(() => select(i)), picture, $"{i}", i == chosen, atlas.isInner(i) ? null : () => Remove(Shifts(i), () =>
            {
                mEventHandler.RemoveImportedTexture(i);
                OnPictureRemoved(i);
                select(BodyEditPanel.Renumbered(chosen, i));
            }))), () => EditorFileSelector.ImportTexture(this, OnImageLoaded));

        Predicate<BodyParam> Shifts(int picture) => body =>
            body != mEventHandler.BodyParam && body.atlasId == mEventHandler.currentAtlas && body.LastPicture >= picture;
    }

    protected virtual void OnPictureRemoved(int index) { }

    /// <summary>Pictures and atlases are known by their places, so taking one out changes every skin that has it or a later one.</summary>
    protected void Remove(Predicate<BodyParam> changes, Action remove)
    {
        SkinEditInfo? user = Owner.GetAbove<SkinEditPage>()!.AllSkins.FirstOrDefault(skin => skin.bodys.Exists(entry => changes(entry.body)));
        if (user == null) Change(remove);
        else DeskTool.Ask($"“{user.skinName}”会因此变样，仍要删除？", () => Change(remove));
    }

    /// <summary>An imported picture is meant for what is being edited.</summary>
    public void OnImageLoaded(string name)
    {
        int count = mEventHandler.Atlas.Textures.Count;
        Change(() =>
        {
            SkinSource.Inst.AddTempTexture(mEventHandler.currentAtlas, name);
            if (mEventHandler.Atlas.Textures.Count > count) m_Select?.Invoke(count);
        });
        EditorTile.Reveal(m_Pictures, m_Chosen);
    }
}

/// <summary>Chooses the body's atlas, adds one or takes an added one away.</summary>
public class SkinAtlasEditPage : BodyDetailPanel
{
    BodyParam m_Before = new();

    public void ChooseAtlas(BodyEditPanel body)
    {
        m_Before = EditorDataManager.Copy(body.BodyParam);
        Open(body);
    }

    /// <summary>An atlas with fewer pictures cuts the pattern, which is whole again with the next choice.</summary>
    void Choose(int atlas)
    {
        BodyParam body = mEventHandler.BodyParam, before = EditorDataManager.Copy(m_Before);
        body.atlasId = atlas;
        body.skinNodes = before.skinNodes;
        (body.neck, body.hem, body.tail) = (before.neck, before.hem, before.tail);
    }

    protected override void Draw()
    {
        SkinSource source = SkinSource.Inst;
        BodyParam body = mEventHandler.BodyParam;
        EditorTile.Fill(m_Pictures, m_Tile, source.AllAtlasList.Select((atlas, i) =>
            new EditorTile.Entry(() => Change(() => Choose(i)), atlas.Textures[^1], atlas.path, i == body.atlasId, source.IsInnerAtlas(i) ? null : () =>
                Remove(other => other.atlasId == i || other != body && other.atlasId > i, () =>
            {
                source.RemoveTempAtlas(i);
                body.atlasId = BodyEditPanel.Renumbered(body.atlasId, i);
            }))), () => Change(source.AddTempAtlas));
    }
}

/// <summary>One entry of the pattern. Closing the panel takes back what was changed in it.</summary>
public class SkinNodeEditPanel : BodyDetailPanel
{
    public NumberField m_CountTxt, m_FrameNumTxt, m_RotateVelocity, m_FrameIntervalTxt;
    public Toggle m_IsHigher;

    /// <summary>Null for a new entry.</summary>
    SkinNodeParam? mSkinNodeBak;
    SkinNodeParam mSkinNode = new();

    List<SkinNodeParam> Nodes => mEventHandler.BodyParam.skinNodes;

    /// <summary>An index below 0 adds an entry.</summary>
    public void EditSkinNode(BodyEditPanel body, int index)
    {
        List<SkinNodeParam> nodes = body.BodyParam.skinNodes;
        (mSkinNode, mSkinNodeBak) = index < 0 ? (new SkinNodeParam { count = 1 }, null) : (nodes[index], nodes[index].Copy());
        if (index < 0)
        {
            body.Change(() => nodes.Add(mSkinNode));
            EditorTile.Reveal(body.m_Nodes, nodes.Count);
        }
        Open(body);
    }

    public void OnHigherChanged(bool on) => Change(() => mSkinNode.isHigher = on ? 1 : 0);
    public override void OnCloseClick()
    {
        mEventHandler.Change(() =>
        {
            if (mSkinNodeBak == null) Nodes.Remove(mSkinNode);
            else Nodes[Nodes.IndexOf(mSkinNode)] = mSkinNodeBak;
        });
        base.OnCloseClick();
    }

    /// <summary>Closing the panel must bring the same picture back, which may have moved up.</summary>
    protected override void OnPictureRemoved(int index)
    {
        mSkinNodeBak?.index = BodyEditPanel.Renumbered(mSkinNodeBak.index, index);
    }

    protected override void Draw()
    {
        SkinNodeParam node = mSkinNode;
        DrawPictures(node.index, picture => node.index = picture);
        m_CountTxt.Show(node.count = Math.Clamp(node.count, 1, 10), value => Change(() => node.count = Math.Clamp((int)value, 1, 10)));
        m_FrameNumTxt.Show(node.frameNumber = Math.Clamp(node.frameNumber, 0, 10), value => Change(() => node.frameNumber = Math.Clamp((int)value, 0, 10)));
        m_RotateVelocity.Show(node.rotateVelocity, value => Change(() => node.rotateVelocity = value));
        m_FrameIntervalTxt.Show(node.frameInterval, value => Change(() => node.frameInterval = value));
        m_IsHigher.SetSilently(node.isHigher == 1);
    }
}

/// <summary>One entry of the neck or the hem. It reaches the body when it is confirmed.</summary>
public class BodyPartEditPanel : BodyDetailPanel
{
    public NumberField m_CountTxt;

    BodyPart m_Part = new();
    Vector2 mSkinNode;
    int mNodeIndex = -1;

    /// <summary>An index below 0 adds an entry.</summary>
    public void EditBodyNode(BodyEditPanel body, BodyPart part, int index)
    {
        (m_Part, mNodeIndex, mSkinNode) = (part, index, index < 0 ? new Vector2(0, 1) : part.IdCountList[index]);
        Open(body);
    }

    public override void OnSureClick()
    {
        mEventHandler.Change(() =>
        {
            if (mNodeIndex >= 0) m_Part.IdCountList[mNodeIndex] = mSkinNode;
            else
            {
                m_Part.IdCountList.Add(mSkinNode);
                m_Part.count++;
            }
        });
        OnCloseClick();
    }

    protected override void Draw()
    {
        DrawPictures((int)mSkinNode.X, picture => mSkinNode.X = picture);
        m_CountTxt.Show(mSkinNode.Y = Math.Clamp(mSkinNode.Y, 1, 10), value => Change(() => mSkinNode.Y = Math.Clamp((int)value, 1, 10)));
    }
}

/// <summary>The tail: a picture of the atlas on the last segment, a picture of its own behind that, or both.</summary>
public class TailEditPanel : BodyDetailPanel
{
    public RawImage m_TailIcon;
    public Text m_TailName;
    public NumberField mX, mY, mVeloc;
    public Toggle m_IsHigherTg;

    TailPart Tail => mEventHandler.BodyParam.tail;

    public void OnImgClick() => EditorFileSelector.ImportTexture(this, OnImageIconLoaded);

    /// <summary>Without a size it could not be seen.</summary>
    public void OnImageIconLoaded(string name) =>
        Change(() => (Tail.tailSpriteName, Tail.tailAdapt) = (name, Tail.tailAdapt == Vector2.Zero ? Vector2.One : Tail.tailAdapt));

    public void OnHigherChanged(bool on) => Change(() => Tail.isTailHigh = on ? 1 : 0);
    public void ClearPicture() => Change(() => (Tail.tailSpriteName, Tail.tailAdapt) = ("", Vector2.Zero));
    public void ClearSegment() => Change(() => (Tail.tailIndex, Tail.tailAngularVelocity, Tail.isTailHigh) = (TailPart.None, 0, 0));

    protected override void Draw()
    {
        TailPart tail = Tail;
        DrawPictures(tail.tailIndex, picture => tail.tailIndex = picture);
        m_TailIcon.Texture = SkinSource.Inst.FindSprite(tail.tailSpriteName);
        m_TailIcon.Enabled = m_TailIcon.Texture != null;
        m_TailName.Value = tail.tailSpriteName == "" ? "--" : tail.tailSpriteName;
        mX.Show(tail.tailAdapt.X, value => Change(() => tail.tailAdapt.X = value));
        mY.Show(tail.tailAdapt.Y, value => Change(() => tail.tailAdapt.Y = value));
        mVeloc.Show(tail.tailAngularVelocity, value => Change(() => tail.tailAngularVelocity = value));
        m_IsHigherTg.SetSilently(tail.isTailHigh == 1);
    }
}
