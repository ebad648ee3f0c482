using Engine;
using Norvo.UI.Gallery;
using Tqv.UI.Views;

namespace Tqv.Core;

/// <summary>A view in the gallery, filled with its example data.</summary>
public sealed class ViewEntry(ViewTemplate template) : GalleryEntry(template.Name, "views")
{
    public override Node Build(Exhibit exhibit)
    {
        var view = template.Build();
        template.Sample!(view, exhibit);
        if (view is not DialogViewBase dialog)
            return view;
        dialog.Active = false;
        var layer = dialog is ModalDialogViewBase ? exhibit.Stage.Overlay : exhibit.Stage.Default;
        layer.Add(dialog);
        dialog.Open(null);
        exhibit.Step("close and open", () => dialog.Close(() => dialog.Open(null)));
        return new();
    }
}
