/*
 * Writes the tables of portrait frames, chat bubbles, emotions and portraits, and adds their items
 * to s_Items. The four blocks of WriteSocial don't depend on each other: each reads its rows,
 * saves a table and then makes items from the same rows. Frames and bubbles come in several
 * durations through Term.OfBoxes, while an emotion has one item without an end. Since the items
 * are collected in the shared list, this has to run before Write saves it.
 */
using Engine;
using Game;

namespace Tools.Looks;

static partial class LookTables
{
    sealed class FrameRow : IdBased
    {
        public string Name = "", Icon = "", Effect = "", Desc = "";
        /// <summary>
        /// Open is written as StartTimeStamp. Quality isn't a column of the frame table; it just
        /// picks the colour around the items.
        /// </summary>
        public int Quality, Charm, Type, Open;
    }

    sealed class Bubble : IdBased
    {
        public string Name = "", Sprite = "", Top = "", Effect = "", Desc = "";
        public float Interval;
        public Color Color;
        public int Quality, Charm;
    }

    sealed class Emotion : IdBased
    {
        public string Name = "", Texture = "", Tip = "";
        public int Frames, Charm;
    }

    sealed class HeadIcon : IdBased
    {
        public string Name = "", Texture = "", Tips = "";
        public int Skin;
    }

    static void WriteSocial()
    {
        List<FrameRow> frames = Read<FrameRow>("frames");
        Save("HeadBox", frames.Select(row => new HeadBoxTableInfo
        {
            Id = row.Id, Name = row.Name, Icon = row.Icon, Desc = row.Desc, Charm = row.Charm, StartTimeStamp = row.Open,
            OutOfPrintTime = -1, Type = row.Type, Effect = row.Effect,
        }), "头像框");
        foreach (FrameRow row in frames)
            AddTerms(Term.OfBoxes, Item(row.Id, DropItemType.IconBox, row.Name, row.Icon, row.Quality, row.Id, row.Desc));

        List<Bubble> bubbles = Read<Bubble>("bubbles");
        Save("BubbleBox", bubbles.Select(row => new BubbleBoxInfo
        {
            Id = row.Id, Name = row.Name, Sprite = row.Sprite, TopDecorateSprite = row.Top, Color = row.Color, Desc = row.Desc, Charm = row.Charm,
            FrameInterval = row.Interval, EffectName = row.Effect,
        }), "聊天气泡");
        // The bubble with id 0 stands in the table but gets no item, so it can't be handed out as
        // one.
        foreach (Bubble row in bubbles.Where(row => row.Id != 0))
            AddTerms(Term.OfBoxes, Item(row.Id, DropItemType.BubbleBox, row.Name, row.Sprite.Replace("talk-", "bubble-"), row.Quality, row.Id, "让你说的话更好看"));

        List<Emotion> emotions = Read<Emotion>("emotions");
        // Frames 3 gives the sequence 0, 1, 2, for the small and the large texture alike, so both
        // need the same number of pictures; the large one must be named like the small one with
        // "-large" behind it.
        Save("Emotion", emotions.Select(row => new EmotionInfo
        {
            Id = row.Id, Name = row.Name, Texture = row.Texture, TextureLarge = row.Texture + "-large",
            AnimationSequence = [.. Enumerable.Range(0, row.Frames)],
            AnimationSequenceLarge = [.. Enumerable.Range(0, row.Frames)], TileSize = 128, TileSizeLarge = 128, FrameRate = 6,
            EmotionPackID = 1, OpenTime = -1, Charm = row.Charm, ObtainTip = row.Tip,
        }), "表情");
        // Emotions have no quality in their rows; the fixed 2 gives them BlueFrame.
        foreach (Emotion row in emotions) Add(row.Id, DropItemType.Emotion, row.Name, row.Texture.Replace("emotion-", "face-"), 2, row.Id, "聊天时可以使用的表情");

        List<HeadIcon> icons = Read<HeadIcon>("icons");
        Save("HeadIcon", icons.Select(row => new HeadIconInfo
        {
            Id = row.Id, Name = row.Name, SkinID = row.Skin,
            Texture = row.Texture, DownTime = -1, GetTips = row.Tips
        }), "头像");
        // Portraits with Skin 0 get no item. The others are built by LookRows, not by Item, and so
        // are added to the list directly.
        s_Items.AddRange(icons.Where(row => row.Skin != 0).Select(row => LookRows.HeadIconItem(new() { Id = row.Id, Name = row.Name, Texture = row.Texture })));
    }
}
