using Engine;
using Game;
using LightUI;

namespace Tools;

/// <summary>Writes the binder class of a template, or brings the fields of one that is there in step with the template's targets.</summary>
static class BinderWriter
{
    public static void Write(string template, string file)
    {
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        UIDataBinder binder = Templates.Find(template)?.Get<UIDataBinder>() ?? throw new ArgumentException($"{template} is no template with a binder");
        // Fields that are filled by their names alone would be lost.
        if (File.Exists(file) && binder.m_Targets.Count == 0) throw new ArgumentException($"{template} lists no targets");
        File.WriteAllText(file, File.Exists(file) ? UIDataBinderUtility.UpdateBindingCodeWithNewTargets(binder, File.ReadAllText(file)).TrimEnd() + "\n"
            : UIDataBinderUtility.CreateBindingCode(binder, Path.GetFileNameWithoutExtension(file)));
    }
}
